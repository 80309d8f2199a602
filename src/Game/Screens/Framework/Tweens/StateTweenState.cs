using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>A leg of a <see cref="StateTweenSequence"/>. Its curves say from time 0 to 1 how far the way is covered.</summary>
public sealed class StateTweenState
{
    /// <summary>Also that of the single value.</summary>
    public Curve CurveX = Curve.Linear();

    public Curve CurveY = Curve.Linear();
    public Curve CurveZ = Curve.Linear();

    /// <summary>Each axis has values of its own; otherwise one value counts for all.</summary>
    public bool SeperateAxises;

    public Vector3 StartVector;
    public Vector3 EndVector;
    public float SingleValueStart;
    public float SingleValueEnd;

    /// <summary>In seconds.</summary>
    public float AnimationTime;

    /// <param name="time">From 0 to 1.</param>
    internal Vector3 At(float time)
    {
        if (!SeperateAxises) return new Vector3(float.Lerp(SingleValueStart, SingleValueEnd, CurveX.At(time)));
        return StartVector + (EndVector - StartVector) * new Vector3(CurveX.At(time), CurveY.At(time), CurveZ.At(time));
    }
}
