using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Rendering;

/// <summary>A component that lights what is seen. It shines along its object's forward axis.</summary>
public abstract class Light : Component
{
    public Colour Colour = Colour.White;

    /// <summary>How bright it is. The sun of a clear day is about 2.</summary>
    public float Intensity = 1f;

    protected internal override void OnEnabled() => Picture.Add(this);

    protected internal override void OnDisabled() => Picture.Remove(this);
}
