namespace Korvalo.Game.Shell;

public sealed partial class TOOL_LowEndSimulator
{
    /// <summary>What a weak device does to the game.</summary>
    /// <param name="TargetFrameRate">Frames a second.</param>
    /// <param name="ResolutionScale">Share of the pixels each way.</param>
    /// <param name="MinStallMs">Milliseconds that each frame loses at least.</param>
    /// <param name="MaxStallMs">Milliseconds that it loses at most.</param>
    /// <param name="SpikeChance">How likely a frame loses more than that.</param>
    /// <param name="SpikeMs">Milliseconds that it loses then, on top.</param>
    public readonly record struct PresetSettings(int TargetFrameRate, float ResolutionScale, float MinStallMs, float MaxStallMs, float SpikeChance, float SpikeMs);
}
