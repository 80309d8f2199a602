namespace Korvalo.Game.Shell.Sound.Presets;

/// <summary>Changes how everything sounds, and can be switched on and off.</summary>
public abstract class AudioManagerEffect
{
    public abstract void Enable(bool enable);

    /// <summary>Off, at once.</summary>
    public abstract void Reset();
}
