// What happens when three or more creatures of one kind touch: they become one of the next kind.
using System.Numerics;
using Engine;

namespace Quor_Common.ExtraHex;

public sealed partial class Manager
{
    private const int MinGroup = 3; // So many creatures of one kind merge.
    private const int PlaceSound = 0, FirstNote = 1;
    private const float SecondsBetweenMerges = 0.1f; // If the new creature merges with others again.

    public float duration = 0.35f; // Seconds that a merge takes.
    public float shakeMagnitude = 0.03f; // Units by which merging creatures tremble.
    public Speaker? Sounds; // Its clips: 0: a creature is placed; 1: a merge; 2: a merge that follows from it; and so on.

    /// <summary>
    /// Merges the newest creature in the pools with those of its kind that it touches, if they are enough. If they aren't and all pools are full, the
    /// game is lost. Otherwise, the player gets the next creature to place, unless one is waiting.
    /// </summary>
    /// <param name="chain">How many merges have led to this one without a move of the player. Each sounds higher.</param>
    /// <returns>Whether a merge has begun.</returns>
    public bool searchMatches(int chain = 0)
    {
        bool isGrowing = false;
        if (presentCards is [.., { CurrentPoint: { } pool } newest])
        {
            List<Card> matched = [.. pool.Cluster(newest.value).Select(point => point.card!)];
            isGrowing = matched.Count >= MinGroup;
            if (isGrowing)
                Run(Merge(newest, matched, chain));
        }

        if (!isGrowing && !checkEmptyPoints())
        {
            loose();
            return false;
        }

        if (SpwanedObject == null)
            spwanObjects();
        if (!isGrowing)
            SaveBoard();
        return isGrowing;
    }

    /// <summary>
    /// Replaces creatures of one kind by a single one of the next kind. Whales, the largest, only vanish. Pays a star, except in the variant with levels, where
    /// the merge can win the level.
    /// </summary>
    /// <param name="newest">The creature that was placed last. The new one appears in its pool.</param>
    /// <param name="matched">All creatures that merge, including the newest.</param>
    /// <param name="chain">How many merges have led to this one without a move of the player.</param>
    private IEnumerator<Wait?> Merge(Card newest, List<Card> matched, int chain)
    {
        canPlay = false;
        Sounds?.PlayOnce(Math.Min(FirstNote + chain, Sounds.Clips.Count - 1));
        foreach (Card card in matched)
            card.Node.StopTweens();
        Vector2 to = newest.Node.WorldPosition;
        Vector2[] from = [.. matched.Select(card => card.Node.WorldPosition)];
        for (float time = 0; time < duration; time += Time.Delta)
        {
            float part = time / duration;
            for (int i = 0; i < matched.Count; i++)
            {
                matched[i].Node.WorldPosition = Vector2.Lerp(from[i], to, part * part) + Shake();
                matched[i].Node.Scale = new Vector2(Card.Scale * (1 - (part * part * part)));
            }

            yield return null;
        }

        Point pool = newest.CurrentPoint!;
        foreach (Card card in matched)
            Release(card);
        if (newest.value < Types.Count)
            PutInto(GetCard(newest.value + 1), pool);
        earnedCoins?.GiveCoinsRuntime(1, pool.Node);
        SaveBoard(); // After the star, as a full disk may have no room for that. At once, as a player who leaves now could win it again.
        if (newest.value + 1 == _wantedKind && Goal!.CountOne())
            yield break;
        yield return Wait.Seconds(SecondsBetweenMerges);
        if (!searchMatches(chain + 1))
            canPlay = true;
    }

    private Vector2 Shake() => new Vector2(App.Random.NextSingle() - 0.5f, App.Random.NextSingle() - 0.5f) * 2 * shakeMagnitude;
}
