/*
 * Shows an item's name above its rarity and slot, and fades between items. SetItemInfo stores the
 * item and fades out; Write then changes the texts while nothing can be seen and fades in again.
 * Both fades drive Alpha through _fade and share _tweenId, so a new item can cancel whichever is
 * running.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>The name and the kind of what the rider shows. It goes out and comes in again with the next thing.</summary>
public sealed class ItemInfoBoxUI : UIElement
{
    private const float FadeSeconds = 0.1f;

    private static readonly TextStyle NameStyle = TextStyles.Big with
    {
        Spacing = -0.04f, LineHeight = 1.05f, Wraps = false, LeastSize = 44f, Alignment = TextAlignment.Right, ShadowDrop = 6f, Shadow = Palette.Ink9.WithAlpha(0.55f),
    };

    private static readonly TextStyle KindStyle = TextStyles.Title with { Wraps = false, Alignment = TextAlignment.Right, ShadowDrop = 4f, Shadow = Palette.Ink9.WithAlpha(0.6f) };

    /// <summary>Names in the colours of their rarity can't be read before clothes and walls of the same colours.</summary>
    private static readonly ShapeStyle Shade = new() { Top = Palette.Ink9.WithAlpha(0f), Bottom = Palette.Ink9.WithAlpha(0.9f), IsSideways = true };

    private readonly Label _name = new("", NameStyle);
    private readonly Label _rarity = new("", KindStyle);
    private readonly Action<float> _fade;
    private SingleItemData? _item;
    private int? _tweenId;

    public ItemInfoBoxUI()
        : base("info")
    {
        Layout = new ColumnLayout { FillsAcross = true };
        _fade = place => Alpha = place;
        Children.Add([new Shape(Shade) { Place = Place.Fill(-240f, -14f, -52f, -14f), IgnoresLayout = true, IsTouchTarget = false }, _name, _rarity]);
    }

    public void SetItemInfo(SingleItemData item)
    {
        // The same item again must not make the texts blink.
        if (_item == item) return;
        // With nothing written yet, or while inactive, there is nothing to fade out, so the texts
        // are written at once.
        bool isFirst = _item is null || !IsActive;
        _item = item;
        // Otherwise the old fade and the new one would both set Alpha. The next starts from the
        // Alpha reached: one cut off at 0.4 goes from 0.4 to 0.
        World?.Tweens.Cancel(_tweenId);
        if (isFirst) Write();
        else _tweenId = World!.Tweens.Run(Alpha, 0f, FadeSeconds, _fade).InRealTime().OnComplete(Write).Id;
    }

    /// <summary>What kind of thing it is, in a word.</summary>
    internal static string GetSlotName(ItemEquipmentSlot slot) => slot switch
    {
        ItemEquipmentSlot.Head => "Helmet",
        ItemEquipmentSlot.Torso => "Torso",
        _ => "Pants",
    };

    private void Write()
    {
        // Reads the field and not a captured item, so what is written is the latest one set.
        if (_item is not { } item) return;
        UIColorsSO colours = GameData.Instance?.UIColorsSO ?? new UIColorsSO();
        _name.Text = item.ItemName;
        _name.Style = NameStyle with { Gradient = colours.GetRarityGradient(item.ItemRarity) };
        _rarity.Text = $"{item.ItemRarity} {GetSlotName(item.EquipmentSlot)}";
        _rarity.Colour = colours.GetRarityTextColor(item.ItemRarity);
        // An inactive box gets its full Alpha directly, as an earlier fade may have left it lower.
        if (IsActive) _tweenId = World!.Tweens.Run(0f, 1f, FadeSeconds, _fade).With(Easing.EaseOutCubic).InRealTime().Id;
        else Alpha = 1f;
    }
}
