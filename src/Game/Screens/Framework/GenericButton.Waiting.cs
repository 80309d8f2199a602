using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework.Widgets;

namespace Korvalo.Game.Screens.Framework;

/// <content>What a button asks for may take a while to come.</content>
public partial class GenericButton
{
    private const float WheelSize = 56f;

    private WaitingWheel? _wheel;

    /// <summary>A wheel turns in place of the words, and presses do nothing.</summary>
    public bool IsWaiting
    {
        get => _wheel is { IsActiveItself: true };
        set
        {
            if (value == IsWaiting) return;
            if (_wheel is null) Children.Add(_wheel = new WaitingWheel(WheelSize) { Place = Place.Centre(WheelSize, WheelSize), IgnoresLayout = true });
            _wheel.IsActiveItself = value;
            TextColour = value ? Colour.Clear : Look.Text;
            SetPressBlocked(value);
        }
    }
}
