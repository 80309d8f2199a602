using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed class TweenAnimationMoveAnchors(TweenAnimationData data, SceneObject target)
    : TweenAnimationOf<TweenAnimationData.Anchors>(data, target)
{
    /// <summary>What is anchored in another way before has no anchors to go back to: the first ones take their place.</summary>
    protected override TweenAnimationData.Anchors Value
    {
        get => Data.fromAnchors;
        set
        {
            if (Target is not UIElement { Rect: var rect }) return;
            (rect.AnchorMin, rect.AnchorMax) = (value.min, value.max);
            rect.SetOffsets(Vector2.Zero, Vector2.Zero);
        }
    }

    protected override TweenAnimationData.Anchors Between(float place) => new(
        Vector2.Lerp(Data.fromAnchors.min, Data.toAnchors.min, place),
        Vector2.Lerp(Data.fromAnchors.max, Data.toAnchors.max, place));
}
