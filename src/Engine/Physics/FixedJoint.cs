namespace Korvalo.Engine.Physics;

/// <summary>Holds two bodies together as if they were one.</summary>
public sealed class FixedJoint : Joint
{
    private protected override void Build()
    {
        CreatePoint();
        CreateFixedTurn();
    }
}
