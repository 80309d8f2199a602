/*
 * Shows a land's picture with a dark shade along its top and foot, and scales it slowly up and
 * down. Whoever owns the view sets Picture and keeps calling Breathe with the running time, as
 * nothing here moves by itself.
 */
using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Menus;

/// <summary>A picture of a land behind the menu, which comes closer and goes back like a slow breath.</summary>
internal sealed class LandView : UIElement
{
    private const float Nearest = 1.06f;
    private const float BreathSeconds = 24f;
    private const float TopShade = 0.42f;
    private const float FootShade = 0.55f;

    private readonly Image _picture = new("picture") { AspectFit = AspectFit.AroundParent, Aspect = 16f / 9f };

    public LandView()
        : base("land")
    {
        Place = Place.Fill();
        // The picture covers its parent at 16:9 and grows by up to 6 %, so it would otherwise
        // stick out.
        ClipsChildren = true;
        Children.Add([_picture, Shade(Place.AlongTop(260f), TopShade, 0f), Shade(Place.AlongBottom(302f), 0f, FootShade)]);
    }

    public Texture? Picture { set => _picture.Texture = value; }

    /// <param name="time">In seconds.</param>
    public void Breathe(double time)
    {
        // A cosine makes the turn soft at both ends: 0 s gives share 0 and scale 1, 12 s gives 1
        // and 1.06, 24 s is back at 0. The remainder is taken in double, before the cast, so that
        // the motion stays smooth after a long time.
        float share = 0.5f - 0.5f * MathF.Cos((float)(time % BreathSeconds) / BreathSeconds * MathF.Tau);
        _picture.Transform.LocalScale = new Vector3(float.Lerp(1f, Nearest, share));
    }

    private static Shape Shade(Place place, float top, float bottom)
    {
        var style = new ShapeStyle { Top = Palette.Ink9.WithAlpha(top), Bottom = Palette.Ink9.WithAlpha(bottom) };
        return new Shape(style) { Place = place, IsTouchTarget = false };
    }
}
