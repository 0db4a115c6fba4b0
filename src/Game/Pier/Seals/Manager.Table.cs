// Builds the board of a level of Seals at Tea from its text.
using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_3;

public sealed partial class Manager
{
    private TeaTable? _table;

    /// <summary>Where the seal on the far right sits, in units within the level's object.</summary>
    internal Vector2 LastSeat => SeatPosition(_table!.Seals.Length - 1);

    protected override void Make()
    {
        mainManager = Node.FindAbove<QuorBallBinManager>()!;
        _table = TeaTable.Read(Board);
        BallSpamDelayTime = _table.Seconds;
        for (int seat = 0; seat < _table.Seals.Length; seat++)
            AddSeal(seat);
        for (int wheel = 0; wheel < _table.Wheels; wheel++)
            AddWheel(wheel);
        if (_table.MovingWheel is { } walker)
            MakeWheelMove(allWheels[walker], allWheels[walker + 1]);
        foreach ((Plank one, Plank other) in _table.Chains)
            LinkGates(GateOf(one), GateOf(other));
        cannon = AddCopy(mainManager.Spout!);
        cannon.manager = this;
        foreach (char flavour in _table.Dumplings)
            AddDumpling(flavour);
        cannon.Balls = allBalls;
    }

    private void AddSeal(int seat)
    {
        Node place = mainManager!.Place!.Copy(Node);
        place.Position = SeatPosition(seat);
        place.Show();
        Bucket seal = AddCopy(mainManager!.Seals[TeaTable.Flavours.IndexOf(_table!.Seals[seat])]);
        seal.Node.Position = SeatPosition(seat);
        seal.manager = this;
        allBuckets.Add(seal);
        if (seat != _table.SwappingSeal && seat - 1 != _table.SwappingSeal)
            return;
        seal.canMoveX = true;
        seal.startPos = SeatPosition(seat);
        seal.endPos = SeatPosition(seat == _table.SwappingSeal ? seat + 1 : seat - 1);
    }

    private Vector2 SeatPosition(int seat) => TeaTable.PositionOf(_table!.Wheels + seat);

    /// <summary>Adds a wheel with its two planks.</summary>
    /// <param name="number">Index of the wheel, from 0. They are numbered row by row from the top, each row from the left.</param>
    private void AddWheel(int number)
    {
        Wheel wheel = AddCopy(mainManager!.Cradle!);
        wheel.Node.Position = TeaTable.PositionOf(number);
        wheel.manager = wheel.LeftButton!.manager = wheel.RightButton!.manager = this;
        foreach (Gate gate in new[] { wheel.Leftgate!, wheel.Rightgate! })
        {
            gate.manager = this;
            if (!_table!.Rusty.Contains(new Plank(number, gate.isLeftGate)))
                continue;
            gate.isLocked = true;
            gate.Rust?.Show();
        }

        allWheels.Add(wheel);
    }

    /// <summary>Lets a wheel move to and fro between its own place and that of its right neighbour, and draws the rail between them.</summary>
    /// <param name="neighbour">Is hidden for the whole level, so that its place is free.</param>
    private void MakeWheelMove(Wheel wheel, Wheel neighbour)
    {
        neighbour.Node.Hide();
        wheel.canMoveX = true;
        wheel.rb = wheel.Node;
        (wheel.startPos, wheel.endPos) = (wheel.Node.Position, neighbour.Node.Position);
        Line rail = mainManager!.Rail!.Node.Copy(Node).Get<Line>()!;
        rail.Points = [wheel.startPos, wheel.endPos];
        rail.Node.Index = 0; // Behind all wheels.
        rail.Node.Show();
    }

    private Gate GateOf(Plank plank) => plank.IsLeft ? allWheels[plank.Wheel].Leftgate! : allWheels[plank.Wheel].Rightgate!;

    /// <summary>Joins two planks by a chain, so that they open together.</summary>
    private void LinkGates(Gate one, Gate other)
    {
        one.linkedGates.Add(other);
        other.linkedGates.Add(one);
        one.Knot!.Show();
        other.Knot!.Show();
        PullChain chain = mainManager!.Chain!.Node.Copy(Node).Get<PullChain>()!;
        (chain.From, chain.To) = (one.Knot, other.Knot);
        chain.Node.Show();
    }

    private void AddDumpling(char flavour)
    {
        Ball ball = mainManager!.Dumplings[TeaTable.Flavours.IndexOf(flavour)].Node.Copy(Node).Get<Ball>()!;
        ball.manager = this;
        ball.cannon = cannon;
        allBalls.Add(ball);
        EffectObjects.Add(ball.BlastEffect!);
        ball.BlastEffect!.SetParent(Node);
    }

    private T AddCopy<T>(T kind) where T : Component
    {
        Node copy = kind.Node.Copy(Node);
        copy.Show();
        return copy.Get<T>()!;
    }
}
