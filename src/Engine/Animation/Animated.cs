using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Animation;

/// <summary>
/// A component that moves others each frame: after all frame calls and tweens, so that it follows what they decided, and before the
/// late frame calls, which find everything in its place.
/// </summary>
public abstract class Animated : Component
{
    /// <summary>Goes before the others, as clips do before the rigs that correct them.</summary>
    private protected virtual bool GoesFirst => true;

    protected internal override void OnEnabled() => World.Animations.Add(this, GoesFirst);

    protected internal override void OnDisabled() => World.Animations.Remove(this, GoesFirst);

    /// <summary>Moves on by a frame.</summary>
    protected internal abstract void OnAnimate();
}
