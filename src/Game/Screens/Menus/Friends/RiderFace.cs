using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Screens.Garage.Rider;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Friends;

/// <summary>The helmet by which others know a rider.</summary>
internal sealed class RiderFace : Graphic
{
    private static readonly ShapeStyle Ground = new() { Top = Palette.Amber, Bottom = Palette.Sun, Corners = new(18f), Lean = Surfaces.Lean };
    private static readonly ShapeStyle GreyGround = Ground with { Fill = Palette.Mist };

    private string _wanted = "";
    private Texture? _picture;

    public RiderFace()
        : base("face") => IsTouchTarget = false;

    /// <summary>Without colours, for somebody who is out.</summary>
    public bool IsGrey { get; set; }

    /// <param name="worn">The item worn in each slot.</param>
    public void Show(int[]? worn)
    {
        if (ItemDataManager.Instance is not { } items) return;
        SingleItemData item = items.GetItemDataWithIdForSlot(worn is [var helmet, ..] ? helmet : 0, ItemEquipmentSlot.Head);
        string wanted = RunTimeSpriteHandler.GetKey(item);
        if (wanted == _wanted) return;
        (_wanted, _picture) = (wanted, null);
        RunTimeSpriteHandler.Instance?.AddScreenshotRequest(item, picture =>
        {
            if (_wanted == wanted) _picture = picture;
        });
    }

    protected override void Paint(Painter painter)
    {
        Rectangle area = Rect.Area;
        painter.Shape(area, IsGrey ? GreyGround : Ground);
        if (_picture is { IsDestroyed: false } picture) painter.Picture(picture, area.Grow(area.Width * 0.08f), new Rectangle(0f, 0f, 1f, 1f), Surfaces.Plain(Colour.White, 0f), IsGrey ? 1f : 0f);
    }
}
