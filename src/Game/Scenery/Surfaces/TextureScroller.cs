using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Surfaces;

/// <summary>Lets the picture of one renderer run: belts, arrows, falling water. Others can share its material and stand still.</summary>
public sealed class TextureScroller : Component
{
    public ScrollAxis scrollAxis = ScrollAxis.Y;

    /// <summary>Lengths of the picture that pass in a second.</summary>
    public float ScrollSpeed = 1f;

    private const string Place = "_MainTex_ST";

    private Drawable? _renderer;

    protected override void OnEnabled()
    {
        _renderer = Object.Get<Drawable>();
        _renderer?.Properties ??= new PropertyBlock();
    }

    protected override void OnDisabled()
    {
        if (_renderer.IsAlive()) _renderer.Properties?.Clear();
    }

    protected override void OnFrame()
    {
        if (!_renderer.IsAlive() || _renderer.Properties is not { } own) return;
        double passed = World.IsPlaying ? World.Clock.Time * ScrollSpeed : 0d;
        float offset = (float)(passed - Math.Floor(passed));
        own.Set(Place, scrollAxis == ScrollAxis.X ? new Vector4(1f, 1f, offset, 0f) : new Vector4(1f, 1f, 0f, offset));
    }

    public enum ScrollAxis
    {
        X,
        Y,
    }
}
