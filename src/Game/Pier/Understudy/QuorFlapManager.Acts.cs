// The pieces of scenery that cross the stage, called acts. They follow one another at equal intervals. After a number of paper stars, no further acts come
// until all have left; then the backdrop changes between day and night, and the next acts are faster. At the highest speed, that no longer happens.
using System.Numerics;
using Engine;

namespace Quor_Common.Earn_Coins_P6;

public sealed partial class QuorFlapManager
{
    private const float FirstSpeed = 0.1f, WaitingSpeed = 0.2f; // Values of mainParaSpeed when a flight begins, and before it.
    private const float SecondsBetweenActs = 8;

    public Node? coinPool, obstaclePool, coinPartPool; // Parents of the acts with three paper stars, of those with narrow gaps, and of star effects.
    public float coinX, obstacleX, coinY; // X at which acts of both kinds begin. Their Y is random, up to coinY above or below 0.
    public int coinPoolCount, obstaclePoolCount, coinPartPoolCount; // How many children each of the three parents has.
    public int coinCurrentCount, obstacleCurrentCount, coinPartCurrentCount; // Index of the child that is used next.
    public int obstacleSpawnRate = 1; // An act with narrow gaps comes after so many with three paper stars.
    public bool stopPooling; // Whether no further acts come at present, since the game gets faster once the last one has left.
    public List<float> speedStages = []; // The values that mainParaSpeed takes one after the other, as the game gets faster.
    public int currentStage; // Index in speedStages.
    public int coinsPerStage = 12; // So many paper stars make the game faster.

    /// <summary>Sends the next piece of scenery with three paper stars across the stage. Called again and again during a flight.</summary>
    public void SpawnCoin() => StartAct(coinPool!, ref coinCurrentCount, coinPoolCount, coinX, QuorFlapEnum.coin);

    /// <summary>Sends the next piece of scenery with four narrow gaps across the stage. Called again and again during a flight.</summary>
    public void SpawnObstacle() => StartAct(obstaclePool!, ref obstacleCurrentCount, obstaclePoolCount, obstacleX, QuorFlapEnum.obstacle);

    /// <summary>Hides a paper star that was collected, and shows an effect in its place.</summary>
    public void ShowCoinEffect(Node star)
    {
        if (coinPartCurrentCount >= coinPartPoolCount)
            coinPartCurrentCount = 0;
        Node effect = coinPartPool!.Children[coinPartCurrentCount++];
        effect.WorldPosition = star.WorldPosition;
        star.Hide();
        effect.Hide(); // If it is still shown for an earlier star, it begins anew.
        effect.Show();
        Run(EndEffect(effect));
    }

    /// <summary>
    /// Makes the game faster and changes the backdrop, if the player has collected enough paper stars for that and no piece of scenery is left on the stage.
    /// Called whenever a piece has left, and soon after each star.
    /// </summary>
    public void CheckPool()
    {
        if (!canClick || !stopPooling)
            return;
        StopRoutines();
        if (coinPool!.Children.Concat(obstaclePool!.Children).Any(act => act.IsOn))
            return;
        ChangeBackdrop(toDay: night);
        night = !night;
        stopPooling = false;
        mainParaSpeed = speedStages[currentStage];
        Run(Spawn());
    }

    private IEnumerator<Wait?> Spawn()
    {
        while (!stopPooling)
        {
            if (coinCurrentCount != 0 && coinCurrentCount % obstacleSpawnRate == 0)
            {
                SpawnObstacle();
                yield return Wait.Seconds(SecondsBetweenActs);
            }

            SpawnCoin();
            yield return Wait.Seconds(SecondsBetweenActs);
        }
    }

    /// <summary>Sends the next piece of scenery of a kind across the stage.</summary>
    /// <param name="pool">Parent of all pieces of this kind.</param>
    /// <param name="cursor">Index of the next piece in the pool. The method moves it on.</param>
    /// <param name="count">Number of pieces in the pool. After the last, the first comes again.</param>
    /// <param name="x">X at which the piece sets off, in units within the pool. Its Y is random.</param>
    private void StartAct(Node pool, ref int cursor, int count, float x, QuorFlapEnum kind)
    {
        if (cursor >= count)
            cursor = 0;
        Node act = pool.Children[cursor++];
        act.Position = new Vector2(x, ((App.Random.NextSingle() * 2) - 1) * coinY);
        QuorFlapIdentity identity = act.Get<QuorFlapIdentity>() ?? act.Add<QuorFlapIdentity>();
        identity.objIdentity = kind;
        act.Show();
        identity.CanMove(paraSpeeds[paraBgs.Count - 1] * mainParaSpeed);
    }

    private IEnumerator<Wait?> EndEffect(Node effect)
    {
        yield return Wait.Seconds(0.5f);
        effect.Hide();
        CheckPool();
    }

    /// <summary>Shuffles the pieces of scenery for the next flight. The first one, which is the easiest, stays first.</summary>
    private void ShuffleActs()
    {
        Node[] acts = [.. coinPool!.Children.Skip(1)], narrows = [.. obstaclePool!.Children];
        foreach (Node[] pool in new[] { acts, narrows })
        {
            App.Random.Shuffle(pool);
            foreach (Node act in pool)
                act.Index = int.MaxValue; // To the end.
        }
    }

    private void ClearPools()
    {
        foreach (Node pool in new[] { coinPool!, obstaclePool! })
        {
            foreach (Node act in pool.Children)
            {
                act.Position = Vector2.Zero;
                act.Hide();
            }
        }
    }
}
