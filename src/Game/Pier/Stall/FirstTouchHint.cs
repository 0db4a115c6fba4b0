using System.Numerics;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// Shows beginners of a small game what to touch first: the picture of a hand taps or drags there, again and again, until the player touches anything.
/// Before the hand has appeared, touches where nothing can be touched only delay it.
/// Beginners are players on the first level, and those who play the daily level (<see cref="BoardOfTheDay"/>) and have won no level of its game before.
/// </summary>
public sealed class FirstTouchHint : Component
{
    private const float IdleSeconds = 3; // How long the player does nothing before the hand appears.
    private const float SecondsPerMove = 0.7f; // From one place of a drag to the next.

    public Node? Glove; // The hand.

    private ISolvableGame? _game;
    private float _idle; // Seconds. Below 0 once the hand has appeared.

    private bool IsNeeded => (_game is { Level: 1 } || IsNewcomerOfTheDay) && !App.Pointer.IsDown && Time.Scale > 0;

    private static bool IsNewcomerOfTheDay => BoardOfTheDay.IsOpen && DataManager.Instance.LevelsOf(BoardOfTheDay.Game).Won == 0;

    protected override void Started()
    {
        Glove?.Hide();
        _game = Node.Scene!.Find<ISolvableGame>();
    }

    protected override void EachFrame()
    {
        if (Time.Scale == 0)
            return; // The game is paused, for example by a leaflet. Touches don't count then.
        if (App.Pointer.WasPressed)
        {
            if (_idle >= 0 && App.Pointer.Position is { } place && App.Pointer.HandlerAt(place) == null)
            {
                _idle = 0;
                return;
            }

            StopRoutines();
            Glove?.Hide();
            Destroy();
            return;
        }

        _idle += Time.Delta;
        if (_idle < IdleSeconds || !IsNeeded || !_game!.IsReady)
            return;
        _idle = float.MinValue;
        Run(ShowTouch());
    }

    /// <summary>Lets the hand perform the first touch of the level's solution, without end.</summary>
    private IEnumerator<Wait?> ShowTouch()
    {
        Vector2[]? way = _game!.Solve().Select(touch => touch.Way).FirstOrDefault();
        if (way == null || Glove is not { } glove)
            yield break;
        while (true)
        {
            glove.Position = way[0] + new Vector2(0.5f, -0.6f);
            glove.Alpha = 0;
            glove.Scale = Vector2.One;
            glove.Show();
            yield return glove.FadeTo(1, 0.3f);
            yield return glove.MoveTo(way[0], 0.3f);
            yield return glove.ScaleTo(0.85f, 0.12f);
            foreach (Vector2 place in way.Skip(1))
                yield return glove.MoveTo(place, SecondsPerMove);
            yield return Wait.Seconds(0.15f);
            yield return glove.ScaleTo(1, 0.15f);
            yield return glove.FadeTo(0, 0.3f);
            yield return Wait.Seconds(0.6f);
        }
    }
}
