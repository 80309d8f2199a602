using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Surfaces;

/// <summary>
/// Tells the shader of an object and of all below it a number from 0 to 1 that follows from its place, for a colour of its own. Of old
/// levels: a <see cref="Colours.ColorRandomizer"/> serves better.
/// </summary>
public sealed class DEPRECATED_FixedGradientColor : Component
{
    /// <summary>Looks at its place anew each time that it is switched on.</summary>
    public bool RunOnEnable;

    public string PropertyBlockName = "_TintIndex";

    private List<Drawable> _renderers = [];

    public void ChangeColors()
    {
        Vector3 place = Transform.Position;
        float index = MathF.Abs(place.X + place.Y + place.Z) * 0.1f % 1f;
        foreach (Drawable renderer in _renderers)
        {
            if (renderer.IsAlive()) (renderer.Properties ??= new PropertyBlock()).Set(PropertyBlockName, index);
        }
    }

    protected override void OnWake()
    {
        _renderers = Object.GetAllInChildren<Drawable>();
        ChangeColors();
    }

    protected override void OnEnabled()
    {
        if (RunOnEnable) ChangeColors();
    }
}
