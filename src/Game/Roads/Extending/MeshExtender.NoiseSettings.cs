namespace Korvalo.Game.Roads.Extending;

public sealed partial class MeshExtender
{
    /// <summary>Bumps on the run. They lie along the straight run, and bend with it.</summary>
    public sealed class NoiseSettings : BumpSettings
    {
        public NoiseSettings() => (bumpHeight, subdivision) = (0.1f, 4);
    }
}
