using System.Numerics;
using Engine;
using Quor_Common;

namespace Game.Tests.Levels;

public sealed partial class EveryLevelTests
{
    private static readonly Vector2[] _edge = [.. new Vector2[] { new(-1, -1), new(0, -1), new(1, -1), new(1, 1), new(0, 1), new(-1, 1) }.Select(static side => side * new Vector2(9.95f, 5.57f))];

    /// <summary>A picture that moves, as if somebody looked elsewhere, has to be large enough for it.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void No_film_shows_the_dark_beside_its_picture(int level)
    {
        using var game = new BuiltLevel(level);
        Narration[] films = [.. game.Player.App.Scenes.Active.FindAll<Narration>().Where(static telling => telling.Cover?.Get<Plate>() is { Colour.Alpha: 255 })];
        BaseCutsceneManager? talk = game.Find<BaseCutsceneManager>();
        foreach (Narration film in films)
        {
            Array.ForEach(films, other => other.Node.IsOn = other == film);
            foreach ((Animator reel, AnimationClip clip) in film.Node.FindAll<Animator>().SelectMany(static reel => reel.Clips, static (reel, clip) => (reel, clip)).ToArray())
            {
                if (clip.Loop)
                    continue;
                reel.Play(clip.Name);
                for (float seconds = 0; seconds < clip.Length && game.IsInLevel; seconds += 0.1f)
                {
                    game.Player.Wait(0.1f);
                    if (talk?.DialoguePanel is { IsShown: true })
                        talk.SkipDialogIntheConversation();
                    reel.Speed = 1; // Nobody has to hear the words.
                    Assert.False(IsBare(film.Node), $"{film.Node}, {clip}, after {seconds:0.0} s");
                }
            }
        }
    }

    /// <summary>Something fills the middle of the screen, but not all of its edge.</summary>
    private static bool IsBare(Node film)
    {
        Picture[] pictures = [.. film.FindAll<Picture>().Where(static picture => picture.Node.IsShown && picture.Node.WithOuter().All(static node => node.Alpha > 0.99f))];
        return IsFilled(Vector2.Zero) && !Array.TrueForAll(_edge, IsFilled);

        bool IsFilled(Vector2 place) =>
            Array.Exists(pictures, picture => picture.Contains(picture.Node.FromWorld(place) * Screen.CanvasPerUnit * new Vector2(1, -1)));
    }
}
