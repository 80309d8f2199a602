using Korvalo.Engine.Audio;

namespace Korvalo.Game.Data.Garage;

/// <summary>An engine held at certain revs. The clip goes round, and holds whole rounds of 720 degrees.</summary>
public sealed class EngineLayer
{
    public SoundClip? Clip;

    /// <summary>Revolutions a minute.</summary>
    public float Revs;
}
