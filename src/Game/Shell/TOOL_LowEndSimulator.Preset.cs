/*
 * Numbers the presets by their place in the Presets table.
 */
namespace Korvalo.Game.Shell;

public sealed partial class TOOL_LowEndSimulator
{
    public enum Preset
    {
        Off = 0,
        Low = 1,
        Potato = 2,
    }
}
