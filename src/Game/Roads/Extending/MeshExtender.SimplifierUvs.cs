namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>Which flat stretches are drawn as one, by what they show of the picture.</summary>
    public enum SimplifierUvs
    {
        /// <summary>Also those whose parts show all of it anew. The picture has to repeat itself.</summary>
        AllowWholeTileRepeats = 0,

        /// <summary>Only those over which it goes on already.</summary>
        RequireExact = 1,
    }
}
