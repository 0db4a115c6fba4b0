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
        using SampleLevelGame game = SampleLevelGame.CreateFull();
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

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cutscene_that_goes_on_during_a_dialogue_waits_at_its_end_only_for_players_who_still_read(bool isRead)
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        talk.TurnonCutsceneBlockCanvas(0);
        talk.PlayDialogueNew(0);
        game.Player.Wait(1);
        if (isRead)
            talk.SkipDialogIntheConversation();
        talk.WaitForDialogue();
        float ferry = game.Node("Ferry/Boat").Position.X;
        game.Player.Wait(1);
        Assert.Equal(isRead, game.Node("Ferry/Boat").Position.X > ferry);

        talk.SkipDialogIntheConversation();
        game.Player.Wait(1);
        Assert.True(game.Node("Ferry/Boat").Position.X > ferry);
    }

    [Fact]
    public void A_skipped_dialogue_ends_once_and_is_remembered()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        int ends = 0;
        talk.OrderID[1].OnComplete.Add(() => ends++);

        talk.PlayDialog(0); // The next dialogue interrupts this one.
        game.Player.Tap("Next");
        talk.PlayDialogueNew(1); // It begins with its own first line.
        Assert.Equal((3, 0), (talk.CurrentCount, talk.LocalAllocate));
        Assert.Equal(["Next", "Skip"], Buttons(game));
        game.Player.Tap("Next");
        // This line was written later. Those after it have kept their keys, so its own isn't the next number.
        Assert.Equal("Study_Dia_20", talk.Dialog!.LocalizationKey);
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
    public void A_double_click_that_skips_a_dialogue_touches_nothing_in_the_room_below()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(more: """
            in Rooms/Study
              Chimney: at=3.3,4.8 size=1.5,1.5 Plate Button OnClick=Coin.Hide
            """);
        game.Find<BaseCutsceneManager>().PlayDialogueNew(1);
        Vector2 skip = game.Player.TouchPoint(game.Player.UntilTouchable("Skip"))!.Value;
        game.Player.Tap(skip);
        game.Player.Tap(skip);
        Assert.True(game.Node("Coin").IsOn);
        game.Player.Wait(1);
        game.Player.Tap(skip);
        Assert.False(game.Node("Coin").IsOn);
    }

    [Fact]
    public void A_dialogue_of_BaseDialogueManager_saves_its_flags_and_can_lead_to_another()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseDialogueManager talk = game.Find<BaseDialogueManager>();
        talk.PlayDialogue(0);
        talk.PlayDialogue(1); // Ignored while the first one runs.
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
    public void A_dialogue_of_BaseDialogueManager_that_goes_on_by_itself_can_only_be_closed()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseDialogueManager talk = game.Find<BaseDialogueManager>();
        talk.isAudioRequired = true;
        talk.PlayDialogue(0);
        Button?[] buttons = [talk.skipBtn, talk.previousDialogueBtn, talk.nextDialogueBtn, talk.closeBtn];
        Assert.Equal([talk.closeBtn], buttons.Where(button => button!.Node.IsShown));
        game.Player.Wait(3.5f); // A line without a recording stays for three seconds.
        Assert.Equal("Study_Coin", talk.dialogueText!.LocalizationKey);
        game.Player.Wait(9);
        Assert.False(talk.dialoguePanel!.IsShown);
    }

    [Fact]
    public void A_touch_that_comes_too_soon_skips_no_line()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Vector2 arrow = game.Node("Talk/Panel/Speech/Next").WorldPosition;
        game.Player.Wait(2.1f); // After the text that is told before the level, the player has begun to play.
        talk.PlayDialogueNew(1);
        game.Player.Frame();
        game.Player.App.BeginFrame(1.4f); // A single long frame, as when a slow machine draws the first words.
        game.Player.App.EndFrame();
        game.Player.Wait(1.4f);
        game.Player.Tap(arrow); // This touch was meant for what was shown before.
        Assert.Equal(0, talk.LocalAllocate);
        Assert.True(game.Node("Talk/Panel/Speech/Next").Alpha < 0.5f); // The button is faint while it ignores touches.
        game.Player.Tap("Next");
        game.Player.Tap(arrow);
        game.Player.Press(Key.Space);
        Assert.Equal(1, talk.LocalAllocate);
    }

    /// <summary>The last line has a button of its own, at the same place.</summary>
    [Fact]
    public void Quick_clicks_lead_through_a_dialogue_to_its_end()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        talk.PlayDialogueNew(2);
        Vector2 arrow = game.Player.PointOf("Speech/Next");
        game.Player.Tap("Speech/Next");
        game.Player.Wait(0.1f);
        game.Player.Tap(arrow); // Too soon.
        game.Player.Wait(0.12f);
        game.Player.Tap(arrow);
        Assert.False(game.Node("Talk/Panel").IsShown);
    }

    [Fact]
    public void A_touch_that_nothing_answers_just_as_a_dialogue_begins_does_not_let_the_next_touch_skip_a_line()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Vector2 arrow = game.Node("Talk/Panel/Speech/Next").WorldPosition;
        game.Player.Wait(2.1f); // After the text that is told before the level, the player has begun to play.
        game.Level.AnimationCanvas!.Show(); // A step is played, and the player taps on.
        game.Player.Tap(Vector2.Zero);
        game.Level.AnimationCanvas.Hide();
        talk.PlayDialogueNew(1);
        game.Player.Wait(1);
        game.Player.Tap(arrow);
        Assert.Equal(0, talk.LocalAllocate);
    }

    [Fact]
    public void A_touch_skips_no_line_that_a_slow_machine_has_not_shown_yet()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        game.Player.Frame(); // A dialogue that begins in the frame of a touch would be visible at once.
        talk.PlayDialogueNew(1);
        game.Player.Wait(0.1f);
        game.Player.App.BeginFrame(1.6f);
        game.Player.App.EndFrame();
        game.Player.Tap(game.Node("Talk/Panel/Speech/Next").WorldPosition);
        Assert.Equal(0, talk.LocalAllocate);
    }

    [Fact]
    public void A_line_after_a_movement_in_a_cutscene_takes_the_first_touch_once_it_can_be_seen()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Vector2 arrow = game.Node("Talk/Panel/Speech/Next").WorldPosition;
        game.Player.Frame(); // A dialogue that begins in the frame of a touch counts as the answer to it.
        talk.TurnonCutsceneBlockCanvas(0);
        talk.PlayDialogueNew(2);
        game.Player.Tap("Speech/Next");
        game.Player.Tap("Speech/Close");
        game.Player.Wait(1.5f); // The movement.
        talk.PlayDialogueNew(1);
        game.Player.Wait(1);
        game.Player.Tap(arrow); // The words have only just appeared: this touch was meant for the movement.
        Assert.Equal(0, talk.LocalAllocate);
        game.Player.Wait(0.6f);
        game.Player.Tap(arrow);
        Assert.Equal(1, talk.LocalAllocate);
    }

    [Fact]
    public void Earlier_lines_of_a_talk_can_be_read_again_while_the_levels_clock_stands_still()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        float began = game.Find<TimerManager>().Timer;
        talk.PlayDialogueNew(2);
        game.Player.Tap("Speech/Next");
        game.Player.Tap("Speech/Close");
        game.Player.Wait(1); // The talk goes on in another room.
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
        game.Player.Wait(3); // The clock runs on after the talk.
        Assert.InRange(game.Find<TimerManager>().Timer, began + 2.9f, began + 4.2f);
        talk.TurnonCutsceneBlockCanvas(0); // A film comes before the next lines. Those before the film can't be read again.
        game.Player.Wait(1);
        talk.PlayDialogueNew(1);
        game.Player.Wait(1);
        Assert.DoesNotContain("Earlier", Buttons(game));
    }

    [Fact]
    public void A_player_who_is_asked_again_at_once_answers_as_at_the_first_time()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        for (int times = 0; times < 2; times++)
        {
            talk.PlayDialogueNew(2);
            game.Player.Wait(1);
            Assert.DoesNotContain("Earlier", Buttons(game));
            talk.SkipDialogIntheConversation();
            game.Player.Wait(0.3f);
        }
    }

    [Fact]
    public void A_second_tap_on_the_arrow_back_does_not_lead_on_from_the_first_line()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        talk.PlayDialogueNew(1);
        game.Player.Tap("Speech/Next");
        game.Player.Wait(0.5f);
        System.Numerics.Vector2 back = game.Player.PointOf("Speech/Previous");
        game.Player.Tap(back);
        game.Player.Wait(0.5f);
        game.Player.Tap(back);
        Assert.Equal(0, talk.LocalAllocate);
    }

    [Fact]
    public void Earlier_lines_are_shown_with_the_people_who_were_on_the_screen_then()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        List<string> people = [];
        void LookAtPeople()
        {
            game.Player.Wait(2.1f);
            people.Add(string.Join(' ', new[] { "Bea", "Stint" }.Where(name => game.Node($"Talk/Panel/People/{name}").IsShown)));
        }

        talk.PlayDialogueNew(1);
        LookAtPeople();
        game.Player.Tap("Next");
        LookAtPeople();
        talk.SkipDialogIntheConversation();
        game.Player.Wait(1);
        talk.PlayDialogueNew(2);
        LookAtPeople();
        game.Player.Tap("Speech/Earlier");
        LookAtPeople();
        game.Player.Tap("Speech/Earlier");
        LookAtPeople();
        Assert.Equal(["Bea", "Bea Stint", "Bea", "Bea Stint", "Bea"], people);
    }

    [Theory]
    [InlineData(1, 2)] // Stint speaks in the first of these dialogues, and is only seen in its picture.
    [InlineData(2, 0)] // The same in the second one.
    public void Lines_cannot_be_read_again_over_another_picture_if_somebody_is_only_seen_in_one_of_them(int first, int second)
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        game.Node("Talk/Panel/People/Stint").Get<Bust>()!.SeenAt = 0;
        talk.PlayDialogueNew(first);
        game.Player.Tap("Speech/Next");
        game.Player.Wait(1);
        talk.SkipDialogIntheConversation();
        game.Player.Wait(1);
        talk.PlayDialogueNew(second);
        game.Player.Wait(1);
        Assert.DoesNotContain("Earlier", Buttons(game));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void People_stay_for_a_dialogue_that_follows_at_once_unless_the_player_has_skipped_their_cut_scene(bool isInCutscene)
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        if (isInCutscene)
            talk.PlayDialogInTheCutsceneNew(1); // Begins with Bea.
        else
            talk.PlayDialogueNew(1);
        game.Player.Wait(1);
        talk.SkipDialogIntheConversation();
        talk.PlayDialogueNew(0); // Begins with Stint.
        game.Player.Wait(1);
        Assert.Equal((!isInCutscene, true), (game.Node("Talk/Panel/People/Bea").IsShown, game.Node("Talk/Panel/People/Stint").IsShown));
    }

    [Theory]
    [InlineData("SettingsButton", false)]
    [InlineData("GoldCoinButton", true)]
    public void The_menu_and_the_store_can_be_opened_during_a_dialogue_without_skipping_a_line(string button, bool opensStore)
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(withPictures: true);
        if (game.Player.App.Assets.FindArt("ui/round") == null)
            Assert.Skip("The pictures aren't built.");
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        talk.PlayDialogueNew(1);
        int touches = 0;
        game.Node(button).Get<Button>()!.OnClick.Add(() => touches++);
        game.Player.Tap(button);
        Assert.Equal((1, 0, opensStore), (touches, talk.LocalAllocate, game.Find<StorePage>().Node.IsShown));
    }

    [Fact]
    public void A_caption_is_typed_letter_by_letter()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Player.Tap("ToFerry");
        game.Player.Wait(0.43f);
        Assert.Equal("Neap", game.Node("Caption").Get<Label>()!.Text);
        Assert.False(game.Node("Stars").IsOn);
        game.Player.Wait(0.3f);
        Assert.Equal(("Neap!", true), (game.Node("Caption").Get<Label>()!.Text, game.Node("Stars").IsOn));
    }

    [Fact]
    public void A_touch_shows_a_whole_caption_at_once()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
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
    public void One_portrait_can_speak_with_the_voices_of_two_people()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Bust bea = game.Node("Talk/Panel/People/Bea").Get<Bust>()!;
        talk.PlayDialogueNew(2);
        game.Player.Frame();
        Assert.Equal(("Name_Bea", "Stint"), (talk.CharName!.LocalizationKey, bea.Voice!.Node.Name));
        game.Player.Tap("Next");
        Assert.Equal("Bea", bea.Voice.Node.Name);
    }

    /// <summary>Those who only answer later are hidden from the start, too: else they would seem to grow between two lines.</summary>
    [Fact]
    public void People_who_talk_are_hidden_in_the_room_behind_the_dialogue()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Node stint = game.Node("ToFerry"), bea = game.Node("ToTalk");
        game.Node("Talk/Panel/People/Stint").Get<Bust>()!.Hides = [stint];
        game.Node("Talk/Panel/People/Bea").Get<Bust>()!.Hides = [bea];
        talk.PlayDialogueNew(0); // In this dialogue, Stint speaks first.
        game.Player.Wait(1);
        Assert.Equal((0, 0), (stint.Alpha, bea.Alpha));
        talk.SkipDialogIntheConversation();
        game.Player.Wait(1);
        Assert.Equal((1, 1), (stint.Alpha, bea.Alpha));
    }

    [Fact]
    public void A_person_whom_a_film_has_hidden_stays_hidden_after_earlier_lines_were_read()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Node stint = game.Node("ToFerry");
        game.Node("Talk/Panel/People/Stint").Get<Bust>()!.Hides = [stint];
        talk.PlayDialogueNew(0);
        game.Player.Wait(1);
        talk.SkipDialogIntheConversation();
        game.Player.Wait(1);
        stint.Alpha = 0; // A film hides people in this way.
        talk.PlayDialogueNew(2);
        game.Player.Tap("Speech/Earlier");
        game.Player.Wait(1);
        Assert.True(game.Node("Talk/Panel/People/Stint").IsShown);
        talk.SkipDialogIntheConversation();
        game.Player.Wait(1);
        Assert.Equal(0, stint.Alpha);
    }

    [Fact]
    public void A_touch_on_the_transparent_middle_of_the_dark_background_also_leads_to_the_next_line()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(withPictures: true);
        if (game.Player.App.Assets.FindArt("ui/dusk") == null)
            Assert.Skip("The pictures aren't built.");
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        talk.PlayDialogueNew(1);
        game.Player.Wait(2.1f);
        game.Player.Tap(new Vector2(0, 1));
        Assert.Equal(1, talk.LocalAllocate);
    }

    [Fact]
    public void A_drag_that_was_meant_for_a_thing_behind_the_dialogue_skips_no_line()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        talk.PlayDialogueNew(1);
        game.Player.Wait(4);
        game.Player.Drag(new Vector2(-3, -4), new Vector2(0, 1));
        Assert.Equal(0, talk.LocalAllocate);
        game.Player.Tap(new Vector2(0, 1));
        Assert.Equal(1, talk.LocalAllocate);
    }

    [Fact]
    public void After_a_sad_line_portraits_look_grave_until_a_glad_one()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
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
    public void A_listener_does_not_keep_the_mood_of_the_last_talk()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        BaseCutsceneManager talk = game.Find<BaseCutsceneManager>();
        Bust bea = game.Node("Talk/Panel/People/Bea").Get<Bust>()!;
        bea.Hides = [game.Node("ToTalk")]; // Because she is seen in the room, she is there from the first line on.
        talk.PlayDialogueNew(0);
        game.Player.Tap("Next");
        game.Player.Wait(1);
        Assert.Equal("startled", bea.Mood);
        talk.SkipDialogIntheConversation();
        game.Player.Wait(3);
        talk.PlayDialogueNew(0);
        game.Player.Wait(1);
        Assert.Equal((true, "calm"), (bea.Node.IsShown, bea.Mood));
    }

    [Fact]
    public void The_mouth_moves_while_the_person_speaks()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(withPictures: true);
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

    [Fact]
    public void Voices_can_be_switched_off_while_somebody_speaks()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Find<BaseCutsceneManager>().PlayDialogueNew(1);
        game.Player.Wait(2);
        Bust bea = game.Node("Talk/Panel/People/Bea").Get<Bust>()!;
        Assert.Equal(1, bea.Voice!.Volume);
        game.Find<QuorGameManager>().OpenSettingsPage();
        game.Player.Tap("VoiceOverButton");
        Assert.Equal(0, bea.Voice.Volume);
    }

    /// <summary>Names of the dialogue's buttons that are shown, in alphabetical order.</summary>
    private static IEnumerable<string> Buttons(SampleLevelGame game) => game.Node("Talk/Panel").FindAll<Button>()
        .Where(button => button.Node.IsShown && button.Node.Name != "Dusk").Select(button => button.Node.Name).Order();
}
