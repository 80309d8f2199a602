/*
 * Leads the local Euler angles of the target, in degrees, from one set to another or by a curve
 * for each axis.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed class TweenAnimationRotate(TweenAnimationData data, SceneObject target) : TweenAnimationOf<Vector3>(data, target)
{
    protected override Vector3 Value
    {
        get => Target.Transform.LocalEulerAngles;
        set => Target.Transform.LocalEulerAngles = value;
    }

    protected override Curve Guide => Data.curveX;

    /// <summary>
    /// Angles blend as plain numbers: 350 to 10 passes 180, not 0.
    /// </summary>
    protected override Vector3 Between(float place) => Vector3.Lerp(Data.from3D, Data.to3D, place);

    protected override Vector3 Follow(float time) => new(Data.curveX.At(time), Data.curveY.At(time), Data.curveZ.At(time));
}
