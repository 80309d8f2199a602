using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Garage;

namespace Korvalo.Game.Bikes.Looks;

/// <summary>The spring that holds up the rear: it hangs from the frame, down its own y axis, and always ends at the swing arm.</summary>
public sealed class Shock : Component, IMovesOnShow
{
    /// <summary>Where the swing arm holds it.</summary>
    public Transform? LowerEnd;

    private float _length;

    protected override void OnWake() => _length = GetWay().Length();

    protected override void OnLateFrame()
    {
        Vector3 way = GetWay();
        if (_length <= Rotations.SmallestLength) return;
        Transform.LocalRotation = Rotations.Between(-Vector3.UnitY, way);
        Transform.LocalScale = Transform.LocalScale with { Y = way.Length() / _length };
    }

    /// <summary>To its lower end, as the bike sees it.</summary>
    private Vector3 GetWay() => LowerEnd is null ? default : Transform.Parent!.ToLocalPoint(LowerEnd.Position) - Transform.LocalPosition;
}
