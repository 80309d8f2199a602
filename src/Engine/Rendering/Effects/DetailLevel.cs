namespace Korvalo.Engine.Rendering.Effects;

/// <summary>What is shown of a thing while it looks large enough.</summary>
public sealed class DetailLevel
{
    /// <summary>Share of the picture's height that the thing's longest side takes. Below it the next level is shown.</summary>
    public float Size;

    /// <summary>Nothing is shown of an empty one.</summary>
    public List<Drawable> Drawables = [];
}
