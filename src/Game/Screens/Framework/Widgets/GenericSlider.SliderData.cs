/*
 * Bundles a slider's name, bounds, starting value and optional listener in public, writable
 * fields, into which the constructor puts its arguments unchecked.
 */
namespace Korvalo.Game.Screens.Framework.Widgets;

public sealed partial class GenericSlider
{
    /// <param name="onValueChanged">Hears of each value that the player sets.</param>
    public sealed class SliderData(string title, float min, float max, float value, Action<float>? onValueChanged = null)
    {
        public string title = title;
        public float max = max;
        public float min = min;
        public float value = value;
        public Action<float>? onValueChanged = onValueChanged;
    }
}
