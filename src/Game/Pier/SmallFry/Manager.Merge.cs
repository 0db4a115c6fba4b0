using System.Numerics;
using Engine;

namespace Quor_Common.ExtraHex;

/// <summary>Those of a kind swim together and come out as one of the next, which may find friends again.</summary>
public sealed partial class Manager
{
    private const int Enough = 3;
    private const int PlaceSound = 0, FirstNote = 1;
    private const float Breath = 0.1f; // Between two links of a chain.

    public float duration = 0.35f;
    public float shakeMagnitude = 0.03f;
    public Speaker? Sounds; // Its clips: placing one, then a note for each link of a chain.

    /// <summary>Looks round the newest. Whatever comes of it, the player gets another one to place while there is room.</summary>
    /// <returns>Whether some are growing now.</returns>
    public bool searchMatches(int chain = 0)
    {
        bool isGrowing = false;
        if (presentCards is [.., { CurrentPoint: { } pool } newest])
        {
            List<Card> matched = [.. pool.Cluster(newest.value).Select(point => point.card!)];
            isGrowing = matched.Count >= Enough;
            if (isGrowing)
                Run(Merge(newest, matched, chain));
        }

        if (!isGrowing && !checkEmptyPoints())
            loose();
        else if (SpwanedObject == null)
            spwanObjects();
        return isGrowing;
    }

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
            Settle(Take(newest.value + 1), pool);
        earnedCoins?.GiveCoinsRuntime(1, pool.Node);
        if (newest.value + 1 == _wanted && Goal!.CountOne())
            yield break;
        yield return Wait.Seconds(Breath);
        if (!searchMatches(chain + 1))
            canPlay = true;
    }

    private Vector2 Shake() => new Vector2(App.Random.NextSingle() - 0.5f, App.Random.NextSingle() - 0.5f) * 2 * shakeMagnitude;
}
