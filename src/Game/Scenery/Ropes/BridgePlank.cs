using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Building;

namespace Korvalo.Game.Scenery.Ropes;

/// <summary>One plank of a bridge. All directions have a length of 1.</summary>
/// <param name="Middle">Of its upper side.</param>
/// <param name="Forward">Along the bridge.</param>
/// <param name="Across">To its right.</param>
/// <param name="Width">Metres along the bridge.</param>
/// <param name="Length">Metres across the bridge.</param>
/// <param name="Yaw">Degrees by which it lies askew.</param>
/// <param name="Row">Which of the boards in the picture it is.</param>
internal readonly record struct BridgePlank(
    Vector3 Middle, Vector3 Forward, Vector3 Across, float Width, float Thickness, float Length, float Yaw, int Row)
{
    public Vector3 Up => Vector3.Cross(Forward, Across);

    public Vector3 RightEnd => Middle + Across * (Length / 2f);

    public Vector3 LeftEnd => Middle - Across * (Length / 2f);

    public void AddTo(Messi messi)
    {
        Vector3 forward = Forward.TurnAbout(Up, Yaw) * Width;
        Vector3 reach = Across.TurnAbout(Up, Yaw) * (Length / 2f);
        new Board(Middle - forward / 2f, reach, forward, Up * -Thickness, Row).AddTo(messi);
    }
}
