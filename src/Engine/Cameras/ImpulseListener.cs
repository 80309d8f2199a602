using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Cameras;

/// <summary>Lets impulses shake the virtual camera on the same object.</summary>
public sealed class ImpulseListener : Component
{
    /// <summary>The channels that it hears, one bit each.</summary>
    public int ChannelMask = 1;

    /// <summary>How strongly it answers.</summary>
    public float Gain = 1f;
}
