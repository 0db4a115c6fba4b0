using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Interactions;

public sealed class DialogueTests
{
    [Fact]
    public void A_cutscene_waits_for_its_dialogue_and_goes_on_after_it()
    {
        using StudyGame game = StudyGame.Gallery();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        talk.TurnonCutsceneBlockCanvas(0);
        game.Player.Wait(1);
        talk.PlayDialogInTheCutsceneNew(0);
        float ferry = game.Node("Ferry/Boat").Position.X;

        Assert.Equal(["Next"], Buttons(game));
        game.Player.Tap("Next");
        Assert.Equal(["Next", "Previous"], Buttons(game));
        Assert.Equal(("Study_Dia_1", "Name_Bea", "startled"), (talk.Dialog!.LocalizationKey, talk.CharName!.LocalizationKey, talk.Mood));
        game.Player.Wait(0.5f);
        game.Player.Press(Key.Space);
        Assert.Equal(["Close", "Previous"], Buttons(game));
        Assert.Equal(ferry, game.Node("Ferry/Boat").Position.X);

        game.Player.Tap("Talk/Panel/Speech/Close");
        game.Player.Wait(1);
        Assert.False(talk.DialoguePanel!.IsShown);
        Assert.InRange(game.Node("Ferry/Boat").Position.X, ferry + 0.9f, ferry + 1.1f);
    }

    [Fact]
    public void A_skipped_dialogue_ends_once_and_is_remembered()
    {
        using StudyGame game = StudyGame.Gallery();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        int ends = 0;
        talk.OrderID[1].OnComplete.Add(() => ends++);

        talk.PlayDialog(0); // Interrupted by the next one,
        game.Player.Tap("Next");
        talk.PlayDialogueNew(1); // which begins with its own first line.
        Assert.Equal((3, 0), (talk.CurrentCount, talk.LocalAllocate));
        Assert.Equal(["Next", "Skip"], Buttons(game));
        game.Player.Tap("Next");
        Assert.Equal("Study_Dia_20", talk.Dialog!.LocalizationKey); // This line came in later; those after it keep their keys.
        game.Player.Tap("Next");
        Assert.Equal("Study_Dia_4", talk.Dialog.LocalizationKey);
        game.Player.Tap("Skip");
        talk.SkipDialogIntheConversation();

        Assert.Equal(1, ends);
        Assert.False(game.Node("Drawer").IsOn);
        game.Restart();
        Assert.Equal(["HasAsked", "WasTold"], SaveManager.LevelData.customSave);
    }

    [Fact]
    public void A_dialogue_of_the_second_kind_ends_as_itself_and_may_lead_to_another()
    {
        using StudyGame game = StudyGame.Gallery();
        BaseDialogueManager talk = game.Find<BaseDialogueManager>();
        talk.PlayDialogue(0);
        talk.PlayDialogue(1); // Not while the first one runs.
        game.Player.Tap("Telling/On");
        game.Player.Tap("Telling/On");
        Assert.Equal("Study_Lens", talk.dialogueText!.LocalizationKey);
        game.Player.Tap("Telling/Close");
        Assert.Equal((true, "Study_Letter"), (talk.started, talk.dialogueText.LocalizationKey));
        Assert.Equal(["Begun", "Told", "Begun2"], SaveManager.LevelData.customSave);
        game.Player.Tap("Telling/Close");
        Assert.False(talk.dialoguePanel!.IsShown);
    }

    [Fact]
    public void No_line_is_lost_to_a_quick_finger()
    {
        using StudyGame game = StudyGame.Gallery();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Vector2 arrow = game.Node("Talk/Panel/Speech/Next").WorldPosition;
        talk.PlayDialogueNew(1);
        game.Player.Frame();
        game.Player.App.BeginFrame(1.4f); // A slow machine has drawn the first words.
        game.Player.App.EndFrame();
        game.Player.Wait(1.4f);
        game.Player.Tap(arrow); // It was meant for the picture before.
        Assert.Equal(0, talk.LocalAllocate);
        game.Player.Tap("Next");
        game.Player.Tap(arrow);
        game.Player.Press(Key.Space);
        Assert.Equal(1, talk.LocalAllocate);
    }

    [Fact]
    public void The_way_back_leads_through_all_of_a_talk_while_the_clock_waits()
    {
        using StudyGame game = StudyGame.Gallery();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        float began = game.Find<TimerManager>().Timer;
        talk.PlayDialogueNew(2);
        game.Player.Tap("Speech/Next");
        game.Player.Tap("Speech/Close");
        game.Player.Wait(1); // The room changes.
        talk.PlayDialogueNew(1);
        foreach (string line in new[] { "Study_Dia_7", "Study_Dia_6" })
        {
            game.Player.Tap("Speech/Earlier");
            Assert.Equal(line, game.Node("OldWords").Get<LocalizeText>()!.LocalizationKey);
        }

        Assert.DoesNotContain("Earlier", Buttons(game));
        game.Player.Tap("Past/OnAgain");
        game.Player.Tap("Past/OnAgain");
        Assert.Equal((0, 1), (talk.LocalAllocate, talk.Dialog!.Node.Alpha));
        Assert.InRange(game.Find<TimerManager>().Timer, began, began + 1.2f);

        talk.SkipDialogIntheConversation();
        game.Player.Wait(3); // The player plays.
        Assert.InRange(game.Find<TimerManager>().Timer, began + 2.9f, began + 4.2f);
        talk.TurnonCutsceneBlockCanvas(0); // Pictures come before the next words.
        game.Player.Wait(1);
        talk.PlayDialogueNew(1);
        game.Player.Wait(1);
        Assert.DoesNotContain("Earlier", Buttons(game));
    }

    [Fact]
    public void The_menu_can_be_opened_while_somebody_talks()
    {
        using StudyGame game = StudyGame.Gallery(withPictures: true);
        if (game.Player.App.Assets.FindArt("ui/round") == null)
            Assert.Skip("The pictures aren't built.");
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        talk.PlayDialogueNew(1);
        int touches = 0;
        game.Node("SettingsButton").Get<Button>()!.OnClick.Add(() => touches++);
        game.Player.Tap("SettingsButton");
        Assert.Equal((1, 0), (touches, talk.LocalAllocate));
    }

    [Fact]
    public void A_caption_is_typed_letter_by_letter()
    {
        using StudyGame game = StudyGame.Gallery();
        game.Player.Tap("ToFerry");
        game.Player.Wait(0.43f);
        Assert.Equal("Neap", game.Node("Caption").Get<Label>()!.Text);
        Assert.False(game.Node("Stars").IsOn);
        game.Player.Wait(0.3f);
        Assert.Equal(("Neap!", true), (game.Node("Caption").Get<Label>()!.Text, game.Node("Stars").IsOn));
    }

    [Fact]
    public void Whoever_cannot_wait_for_a_caption_touches_anything_and_reads_it_all()
    {
        using StudyGame game = StudyGame.Gallery();
        int completed = 0;
        game.Node("Caption").Get<TypeWriterTextManager>()!.OnCompleted.Add(() => completed++);
        game.Player.Tap("ToFerry");
        game.Player.Wait(0.15f);
        game.Player.Tap(new System.Numerics.Vector2(-9.5f, 5));
        Assert.Equal("Neap!", game.Node("Caption").Get<Label>()!.Text);
        game.Player.Wait(1);
        Assert.Equal(("Neap!", 1), (game.Node("Caption").Get<Label>()!.Text, completed));
    }

    [Fact]
    public void One_figure_can_speak_in_two_voices()
    {
        using StudyGame game = StudyGame.Gallery();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Bust bea = game.Node("Talk/Panel/People/Bea").Get<Bust>()!;
        talk.PlayDialogueNew(2);
        game.Player.Frame();
        Assert.Equal(("Name_Bea", "Stint"), (talk.CharName!.LocalizationKey, bea.Voice!.Node.Name));
        game.Player.Tap("Next");
        Assert.Equal("Bea", bea.Voice.Node.Name);
    }

    /// <summary>Nor is who answers, who would grow between two lines.</summary>
    [Fact]
    public void Who_talks_is_not_seen_in_the_picture_behind_as_well()
    {
        using StudyGame game = StudyGame.Gallery();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Node stint = game.Node("ToFerry"), bea = game.Node("ToTalk");
        game.Node("Talk/Panel/People/Stint").Get<Bust>()!.Hides = [stint];
        game.Node("Talk/Panel/People/Bea").Get<Bust>()!.Hides = [bea];
        talk.PlayDialogueNew(0); // Stint begins.
        game.Player.Wait(1);
        Assert.Equal((0, 0), (stint.Alpha, bea.Alpha));
        talk.SkipDialogIntheConversation();
        game.Player.Wait(1);
        Assert.Equal((1, 1), (stint.Alpha, bea.Alpha));
    }

    [Fact]
    public void Who_has_left_a_film_does_not_come_back_when_earlier_words_are_read()
    {
        using StudyGame game = StudyGame.Gallery();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Node stint = game.Node("ToFerry");
        game.Node("Talk/Panel/People/Stint").Get<Bust>()!.Hides = [stint];
        talk.PlayDialogueNew(0);
        game.Player.Wait(1);
        talk.SkipDialogIntheConversation();
        game.Player.Wait(1);
        stint.Alpha = 0; // As a film's clip does it.
        talk.PlayDialogueNew(2);
        game.Player.Tap("Speech/Earlier");
        game.Player.Wait(1);
        Assert.True(game.Node("Talk/Panel/People/Stint").IsShown);
        talk.SkipDialogIntheConversation();
        game.Player.Wait(1);
        Assert.Equal(0, stint.Alpha);
    }

    [Fact]
    public void A_touch_in_the_clear_middle_of_the_dusk_goes_on_too()
    {
        using StudyGame game = StudyGame.Gallery(withPictures: true);
        if (game.Player.App.Assets.FindArt("ui/dusk") == null)
            Assert.Skip("The pictures aren't built.");
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        talk.PlayDialogueNew(1);
        game.Player.Wait(2.1f);
        game.Player.Tap(new Vector2(0, 1));
        Assert.Equal(1, talk.LocalAllocate);
    }

    [Fact]
    public void Nobody_smiles_at_something_sad_until_somebody_is_glad()
    {
        using StudyGame game = StudyGame.Gallery();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Bust bea = game.Node("Talk/Panel/People/Bea").Get<Bust>()!;
        talk.OrderID[1].Moods = ["calm", "sad", "calm", "glad"];
        talk.PlayDialogueNew(1);
        List<bool> isGrave = [];
        foreach (string _ in talk.OrderID[1].Moods)
        {
            game.Player.Wait(2.1f);
            isGrave.Add(bea.IsGrave);
            if (isGrave.Count < 4)
                game.Player.Tap("Next");
        }

        Assert.Equal([false, true, true, false], isGrave);
    }

    [Fact]
    public void The_mouth_moves_while_the_person_speaks()
    {
        using StudyGame game = StudyGame.Gallery(withPictures: true);
        if (game.Player.App.Assets.FindArt("people/bea/mouth-a") == null)
            Assert.Skip("The pictures aren't built.");
        game.Find<BaseCutsceneManager>().PlayDialogueNew(1);
        Bust bea = game.Node("Talk/Panel/People/Bea").Get<Bust>()!;
        game.Player.Frame();
        bea.Say("How early?");
        var mouths = new HashSet<string>();
        game.Player.Until(() =>
        {
            mouths.Add(bea.Node.FindAll<Picture>().Single(layer => layer.Node.Name.StartsWith("mouth", StringComparison.Ordinal) && layer.Node.IsOn).Node.Name);
            return mouths.Count > 2 && !bea.IsSpeaking;
        });
        Assert.Contains("mouth-calm", mouths);
    }

    private static IEnumerable<string> Buttons(StudyGame game) => game.Node("Talk/Panel").FindAll<Button>()
        .Where(button => button.Node.IsShown && button.Node.Name != "Dusk").Select(button => button.Node.Name).Order();
}
