/*
 * Plays haptic pulses built from three sliders, once, as a series of five, or repeated while the
 * toggle is on. Make reads the sliders at the moment of a press or a repeat, so changes take
 * effect with the next pulse. Repeating is a chain in which Spam plays, waits on a tween and calls
 * itself.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Developers;

/// <summary>For developers: tries out how pulses feel.</summary>
public sealed class HapticTestUI : BaseCustomContent
{
    private const int Series = 5;

    private readonly GenericSlider delay = new();
    private readonly GenericSlider pulseTime = new();
    private readonly GenericSlider pulseStrenght = new();
    private readonly Toggle generateSpam = new() { Place = Place.Right(0f, 132f, 64f) };
    /// <summary>
    /// False while a repeat is waiting, so that switching the toggle off and on again can't start a
    /// second chain beside the first.
    /// </summary>
    private bool canSpam = true;

    public HapticTestUI()
        : base("haptics")
    {
        delay.SetSlider(new("delay", 5f, 500f, 50f, null));
        pulseTime.SetSlider(new("pulse time", 0f, 500f, 50f, null));
        pulseStrenght.SetSlider(new("pulse strength", 0f, 500f, 50f, null));
        Layout = new ColumnLayout(12f) { FillsAcross = true };
        Children.Add(
        [
            delay,
            pulseTime,
            pulseStrenght,
            new UIElement("spam") { BestSize = new(0f, 84f), Children = { new Label("repeat", TextStyles.Title) { Place = Place.Left(0f) }, generateSpam } },
            new UIElement("buttons")
            {
                Layout = new RowLayout(24f),
                Children = { new GenericButton("Generate one", CreateHaptic) { Flexible = new(1f, 0f) }, new GenericButton("Generate 5", Create5) { Flexible = new(1f, 0f) } },
            },
        ]);
        generateSpam.Changed = _ => Spam();
    }

    public void CreateHaptic() => HapticManager.Play([Make()]);

    /// <summary>
    /// Make runs once here, and its step is repeated five times.
    /// </summary>
    public void Create5() => HapticManager.Play([.. Enumerable.Repeat(Make(), Series)]);

    /// <summary>
    /// The casts drop fractions: 49.9 becomes 49.
    /// </summary>
    private HapticStep Make() => new((long)delay.GetValue(), (long)pulseTime.GetValue(), (int)pulseStrenght.GetValue());

    private void Spam()
    {
        if (!generateSpam.IsOn || !canSpam || World is not { } world) return;
        canSpam = false;
        CreateHaptic();
        // The slider counts milliseconds and the tween seconds, so 50 waits 0.05. If the toggle
        // went off meanwhile, the call only frees canSpam and the chain ends.
        world.Tweens.Call(delay.GetValue() / 1000f, () =>
        {
            canSpam = true;
            Spam();
        });
    }
}
