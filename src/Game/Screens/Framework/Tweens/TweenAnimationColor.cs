/*
 * Leads the colour of a Graphic along a gradient, with the curve or the easing giving the place on
 * it.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed class TweenAnimationColor(TweenAnimationData data, SceneObject target) : TweenAnimationOf<Colour>(data, target)
{
    protected override Colour Value
    {
        get => (Target as Graphic)?.Colour ?? default;
        set => (Target as Graphic)?.Colour = value;
    }

    protected override Curve Guide => Data.curve;

    /// <summary>
    /// Without a gradient the colour found by Play stays.
    /// </summary>
    protected override Colour Between(float place) => Data.gradient?.At(place) ?? Initial;

    protected override Colour Follow(float time) => Between(Data.curve.At(time));
}
