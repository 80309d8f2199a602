namespace Korvalo.Game.Scenery.Surfaces;

public sealed partial class TextureAnimation
{
    /// <summary>How a value goes on after its curve has ended.</summary>
    public enum AnimationMode
    {
        None,

        /// <summary>Back again.</summary>
        PingPong,

        /// <summary>From the start.</summary>
        Repeat,
    }
}
