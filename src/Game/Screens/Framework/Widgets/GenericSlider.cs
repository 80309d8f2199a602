using System.Globalization;
using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Framework.Widgets;

/// <summary>A slider with its name before it and its value behind it. A pad ticks at every whole number.</summary>
public sealed class GenericSlider : UIElement
{
    private const float ValueWidth = 122f;
    private const float TrackWidth = 430f;

    private static readonly Vector2 Size = new(940f, 84f);
    private static readonly TextStyle Words = TextStyles.Title with { Size = 36f, Weight = 700, Wraps = false };
    private static readonly TextStyle Values = Words with { Weight = 800, Alignment = TextAlignment.Right, HasEvenFigures = true };

    private readonly Label _title = new("", Words);
    private readonly Label _sliderValue = new("", Values) { Place = Place.Right(0f, ValueWidth), Colour = Palette.Cream };
    private SliderData? _sliderData;
    private int _lastTickedValue = -1;

    /// <param name="icon">Name of an icon before its name; none if empty.</param>
    public GenericSlider(string icon = "")
        : base("slider")
    {
        BestSize = Size;
        _title.Place = Place.Left(icon.Length > 0 ? 82f : 0f);
        if (icon.Length > 0) Children.Add(new IconImage(icon, 56f) { Place = Place.Left(0f, 56f, 56f), Colour = Palette.Sun });
        Slider.Changed = OnValueChanged;
        Children.Add([_title, Slider, _sliderValue]);
    }

    public Slider Slider { get; } = new() { Place = Place.Right(ValueWidth + 20f, TrackWidth, 60f) };

    /// <summary>Shows other data, or the same anew. Nobody hears of a value that is only shown.</summary>
    public void SetSlider(SliderData data)
    {
        _sliderData = data;
        _title.Text = data.title;
        (Slider.Least, Slider.Most) = (data.min, data.max);
        Slider.SetSilently(data.value);
        ShowValue();
        _lastTickedValue = (int)Slider.Value;
    }

    public float GetValue() => Slider.Value;

    private void OnValueChanged(float value)
    {
        ShowValue();
        Callbacks.Raise(_sliderData?.onValueChanged, value, this);
        if ((int)value == _lastTickedValue) return;
        _lastTickedValue = (int)value;
        HapticManager.TickMedium();
    }

    private void ShowValue()
    {
        Span<char> text = stackalloc char[32];
        text.TryWrite(CultureInfo.InvariantCulture, $"{Slider.Value}%", out int length);
        _sliderValue.Write(text[..length]);
    }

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
