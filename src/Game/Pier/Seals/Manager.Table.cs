using System.Numerics;
using Engine;

namespace Quor_Common.Quor_Extra_3;

/// <summary>Lays the table.</summary>
public sealed partial class Manager
{
    private TeaTable? _table;

    internal Vector2 LastSeat => PlaceOf(_table!.Seals.Length - 1);

    protected override void Make()
    {
        mainManager = Node.FindAbove<QuorBallBinManager>()!;
        _table = TeaTable.Read(Board);
        BallSpamDelayTime = _table.Seconds;
        for (int seat = 0; seat < _table.Seals.Length; seat++)
            Seat(seat);
        for (int wheel = 0; wheel < _table.Wheels; wheel++)
            Hang(wheel);
        if (_table.Walker is { } walker)
            SendToAndFro(allWheels[walker], allWheels[walker + 1]);
        foreach ((Plank one, Plank other) in _table.Chains)
            Chain(GateOf(one), GateOf(other));
        cannon = Put(mainManager.Spout!);
        cannon.manager = this;
        foreach (char flavour in _table.Dumplings)
            Cook(flavour);
        cannon.Balls = allBalls;
    }

    private void Seat(int seat)
    {
        Node place = mainManager!.Place!.Copy(Node);
        place.Position = PlaceOf(seat);
        place.Show();
        Bucket seal = Put(mainManager!.Seals[TeaTable.Flavours.IndexOf(_table!.Seals[seat])]);
        seal.Node.Position = PlaceOf(seat);
        seal.manager = this;
        allBuckets.Add(seal);
        if (seat != _table.Dancer && seat - 1 != _table.Dancer)
            return;
        seal.canMoveX = true;
        seal.startPos = PlaceOf(seat);
        seal.endPos = PlaceOf(seat == _table.Dancer ? seat + 1 : seat - 1);
    }

    private Vector2 PlaceOf(int seat) => TeaTable.PlaceOf(_table!.Wheels + seat);

    private void Hang(int number)
    {
        Wheel wheel = Put(mainManager!.Cradle!);
        wheel.Node.Position = TeaTable.PlaceOf(number);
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

    private void SendToAndFro(Wheel wheel, Wheel other)
    {
        other.Node.Hide(); // Its place is the other end of the way.
        wheel.canMoveX = true;
        wheel.rb = wheel.Node;
        (wheel.startPos, wheel.endPos) = (wheel.Node.Position, other.Node.Position);
        Line rail = mainManager!.Rail!.Node.Copy(Node).Get<Line>()!;
        rail.Points = [wheel.startPos, wheel.endPos];
        rail.Node.Index = 0; // Behind all wheels.
        rail.Node.Show();
    }

    private Gate GateOf(Plank plank) => plank.IsLeft ? allWheels[plank.Wheel].Leftgate! : allWheels[plank.Wheel].Rightgate!;

    private void Chain(Gate one, Gate other)
    {
        one.linkedGates.Add(other);
        other.linkedGates.Add(one);
        one.Knot!.Show();
        other.Knot!.Show();
        PullChain chain = mainManager!.Chain!.Node.Copy(Node).Get<PullChain>()!;
        (chain.From, chain.To) = (one.Knot, other.Knot);
        chain.Node.Show();
    }

    private void Cook(char flavour)
    {
        Ball ball = mainManager!.Dumplings[TeaTable.Flavours.IndexOf(flavour)].Node.Copy(Node).Get<Ball>()!;
        ball.manager = this;
        ball.cannon = cannon;
        allBalls.Add(ball);
        EffectObjects.Add(ball.BlastEffect!);
        ball.BlastEffect!.SetParent(Node);
    }

    private T Put<T>(T kind) where T : Component
    {
        Node copy = kind.Node.Copy(Node);
        copy.Show();
        return copy.Get<T>()!;
    }
}
