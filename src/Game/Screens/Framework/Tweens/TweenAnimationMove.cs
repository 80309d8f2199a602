/*
 * Leads a position along a line or by three curves, written to the anchored position of an element
 * or the local position of anything else.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>Moves an element from its anchors, and anything else within its parent.</summary>
public sealed class TweenAnimationMove(TweenAnimationData data, SceneObject target) : TweenAnimationOf<Vector3>(data, target)
{
    protected override Vector3 Value
    {
        get => Target is UIElement { Rect: var rect } ? new Vector3(rect.AnchoredPosition, rect.LocalPosition.Z) : Target.Transform.LocalPosition;
        set
        {
            if (Target is not UIElement { Rect: var rect })
            {
                Target.Transform.LocalPosition = value;
                return;
            }

            rect.AnchoredPosition = new Vector2(value.X, value.Y);
            // The anchored position has only X and Y, so depth goes through the local position.
            if (rect.LocalPosition.Z != value.Z) rect.LocalPosition = rect.LocalPosition with { Z = value.Z };
        }
    }

    /// <summary>
    /// X alone sets how long all three axes run.
    /// </summary>
    protected override Curve Guide => Data.curveX;

    /// <summary>
    /// When relative, an Initial X of 10 and a distance of 5 lead to 15.
    /// </summary>
    private Vector3 Origin => Data.moveAbsolute ? Vector3.Zero : Initial;

    protected override Vector3 Between(float place) => Origin + Vector3.Lerp(Data.from3D, Data.to3D, place);

    protected override Vector3 Follow(float time) => Origin + new Vector3(Data.curveX.At(time), Data.curveY.At(time), Data.curveZ.At(time));
}
