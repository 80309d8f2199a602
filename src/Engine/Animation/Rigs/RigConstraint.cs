using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation.Rigs;

/// <summary>One rule for how parts of a body stand. A <see cref="RigBuilder"/> above it applies it each frame.</summary>
public abstract class RigConstraint : Component
{
    /// <summary>1 is the rule in full, 0 leaves the body as its clips have it.</summary>
    public float Weight = 1f;

    /// <summary>Remembers how the body stands when nothing is corrected.</summary>
    protected internal virtual void Measure()
    {
    }

    protected internal abstract void Solve();
}
