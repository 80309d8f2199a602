/*
 * Leads the alpha of a UI element between two numbers with an easing, or straight from a curve.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Tweens;

/// <summary>Fades an element with all below it.</summary>
public sealed class TweenAnimationFade(TweenAnimationData data, SceneObject target) : TweenAnimationOf<float>(data, target)
{
    protected override float Value
    {
        get => (Target as UIElement)?.Alpha ?? 0f;
        set => (Target as UIElement)?.Alpha = value;
    }

    protected override Curve Guide => Data.curve;

    protected override float Between(float place) => float.Lerp(Data.from, Data.to, place);

    /// <summary>
    /// The curve gives the opacity itself, so from and to are not read here.
    /// </summary>
    protected override float Follow(float time) => Data.curve.At(time);
}
