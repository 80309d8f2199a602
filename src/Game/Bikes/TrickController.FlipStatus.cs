namespace Korvalo.Game.Bikes;

public sealed partial class TrickController
{
    /// <summary>Which way a flip has begun.</summary>
    private enum FlipStatus
    {
        None = 0,
        Back = 1,
        Front = 2,
    }
}
