using System.Numerics;
using Engine;
using Quor_Common;

namespace Game.Tests.Levels;

public sealed partial class EveryLevelTests
{
    // Places at the corners of the screen, and in the middle of its upper and lower edge.
    private static readonly Vector2[] _edge = [.. new Vector2[] { new(-1, -1), new(0, -1), new(1, -1), new(1, 1), new(0, 1), new(-1, 1) }.Select(static side => side * new Vector2(9.95f, 5.57f))];

    /// <summary>Plays all films of a level. Where one moves its picture as a camera would, the picture has to be large enough for that.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void The_picture_of_a_film_always_fills_the_screen(int level)
    {
        using var game = new BuiltLevel(level);
        Narration[] films = [.. game.Player.App.Scenes.Active.FindAll<Narration>().Where(static film => film.Cover?.Get<Plate>() is { Colour.Alpha: 255 })];
        BaseCutsceneManager? talk = game.Find<BaseCutsceneManager>();
        foreach (Narration film in films)
        {
            Array.ForEach(films, other => other.Node.IsOn = other == film);
            foreach ((Animator animator, AnimationClip clip) in film.Node.FindAll<Animator>().SelectMany(static animator => animator.Clips, static (animator, clip) => (animator, clip)).ToArray())
            {
                if (clip.Loop)
                    continue;
                animator.Play(clip.Name);
                for (float seconds = 0; seconds < clip.Length && game.IsInLevel; seconds += 0.1f)
                {
                    game.Player.Wait(0.1f);
                    if (talk?.DialoguePanel is { IsShown: true })
                        talk.SkipDialogIntheConversation();
                    animator.Speed = 1; // The film goes on at once, instead of waiting for its dialogue.
                    Assert.False(IsBare(film.Node), $"{film.Node}, {clip}, after {seconds:0.0} s");
                }
            }
        }
    }

    /// <summary>Whether pictures fill the middle of the screen, but not its whole edge.</summary>
    private static bool IsBare(Node film)
    {
        Picture[] pictures = [.. film.FindAll<Picture>().Where(static picture => picture.Node.IsShown && picture.Node.WithOuter().All(static node => node.Alpha > 0.99f))];
        return IsFilled(Vector2.Zero) && !Array.TrueForAll(_edge, IsFilled);

        bool IsFilled(Vector2 place) =>
            Array.Exists(pictures, picture => picture.Contains(picture.Node.FromWorld(place) * Screen.CanvasPerUnit * new Vector2(1, -1)));
    }
}
