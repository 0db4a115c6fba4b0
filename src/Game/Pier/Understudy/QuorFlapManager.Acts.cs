using System.Numerics;
using Engine;

namespace Quor_Common.Earn_Coins_P6;

/// <summary>Acts come one after the other. After some stars the stage is left to empty, the backdrop changes, and all goes faster.</summary>
public sealed partial class QuorFlapManager
{
    private const float FirstSpeed = 0.1f, WaitingSpeed = 0.2f;
    private const float SecondsOfAct = 8;
    private const int LastStage = 11;

    public Node? coinPool, obstaclePool, coinPartPool;
    public float coinX, obstacleX, coinY;
    public int coinPoolCount, obstaclePoolCount, coinPartPoolCount;
    public int coinCurrentCount, obstacleCurrentCount, coinPartCurrentCount;
    public int obstacleSpawnRate = 1;
    public bool stopPooling; // The stage is to empty.
    public List<float> speedStages = [];
    public int currentStage;
    public int coinsPerStage = 12;

    public void SpawnCoin() => Send(coinPool!, ref coinCurrentCount, coinPoolCount, coinX, QuorFlapEnum.coin);

    public void SpawnObstacle() => Send(obstaclePool!, ref obstacleCurrentCount, obstaclePoolCount, obstacleX, QuorFlapEnum.obstacle);

    public void ShowCoinEffect(Node star)
    {
        if (coinPartCurrentCount >= coinPartPoolCount)
            coinPartCurrentCount = 0;
        Node effect = coinPartPool!.Children[coinPartCurrentCount++];
        effect.WorldPosition = star.WorldPosition;
        star.Hide();
        effect.Hide(); // It may still be there from last time.
        effect.Show();
        Run(EndEffect(effect));
    }

    /// <summary>Once the stage is empty, the next part of the show begins.</summary>
    public void CheckPool()
    {
        if (!canClick || !stopPooling)
            return;
        StopRoutines();
        if (coinPool!.Children.Concat(obstaclePool!.Children).Any(act => act.IsOn))
            return;
        Run(ChangeBackdrop(toDay: night));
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
                yield return Wait.Seconds(SecondsOfAct);
            }

            SpawnCoin();
            yield return Wait.Seconds(SecondsOfAct);
        }
    }

    private void Send(Node pool, ref int cursor, int count, float x, QuorFlapEnum kind)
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

    /// <summary>Each flight after the first brings another show, though all begin with the easiest act.</summary>
    private void MixActs()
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
