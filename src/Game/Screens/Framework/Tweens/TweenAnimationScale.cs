/*
 * Leads the local scale of the target, with one number for all axes or one for each, as use3D
 * says.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed class TweenAnimationScale(TweenAnimationData data, SceneObject target) : TweenAnimationOf<Vector3>(data, target)
{
    protected override Vector3 Value
    {
        get => Target.Transform.LocalScale;
        set => Target.Transform.LocalScale = value;
    }

    /// <summary>
    /// The keys of this one curve time the whole movement; with use3D, Y and Z are read over the
    /// span of X.
    /// </summary>
    protected override Curve Guide => Data.use3D ? Data.curveX : Data.curve;

    protected override Vector3 Between(float place) =>
        Data.use3D ? Vector3.Lerp(Data.from3D, Data.to3D, place) : new Vector3(float.Lerp(Data.from, Data.to, place));

    protected override Vector3 Follow(float time) =>
        Data.use3D ? new Vector3(Data.curveX.At(time), Data.curveY.At(time), Data.curveZ.At(time)) : new Vector3(Data.curve.At(time));
}
