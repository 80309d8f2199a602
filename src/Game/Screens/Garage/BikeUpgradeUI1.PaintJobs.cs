/*
 * Shows the skins of the current bike as a scrolling list of tiles, with a caption above them.
 * PreparePaintJobs joins the parts once, ArrangePaintJobs turns the list with the page's shape,
 * and SetupPaintJobs fills it each time the page opens. From then on a clicked tile, a stage
 * looked at in the info panel or a refresh decides which tiles in _paintJobItems are animated,
 * what the caption says and where the list scrolls to.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Garage;

/// <content>The bike's paint jobs. Those that it hasn't got yet are shown on it, too.</content>
public sealed partial class BikeUpgradeUI1
{
    private readonly ScrollView _paintJobScroll = new(ScrollAxes.Vertical, "paint jobs");
    private readonly ScrollRectFocus _paintJobFocus = new();
    private readonly UIElement _paintJobParent = new("list");
    private readonly List<PaintJobItemUI> _paintJobItems = [];
    private readonly Label _previewText = new("", TextStyles.Title with { Size = 38f, Wraps = false }) { Colour = Palette.Ink8 };
    private readonly Shape _preview = new(Surfaces.Plate) { Layout = new RowLayout { Padding = new Insets(44f, 16f, 44f, 20f) }, IsTouchTarget = false, IsActiveItself = false };

    public IReadOnlyList<PaintJobItemUI> PaintJobs => _paintJobItems;

    private void PreparePaintJobs()
    {
        _preview.Children.Add(_previewText);
        _paintJobScroll.Content.Children.Add(_paintJobParent);
        _paintJobScroll.Components.Add(_paintJobFocus);
    }

    private void ArrangePaintJobs()
    {
        ScrollAxes axes = IsUpright ? ScrollAxes.Horizontal : ScrollAxes.Vertical;
        // The scroll view starts out vertical, so on a wide page the axes already match at the
        // first call. The missing layout is what lets that call through; later calls rebuild the
        // layouts only when the page has turned.
        if (_paintJobScroll.Axes != axes || _paintJobScroll.Content.Layout is null)
        {
            _paintJobScroll.SetAxes(axes);
            _paintJobScroll.Content.Layout = IsUpright ? new RowLayout() : new ColumnLayout();
            _paintJobParent.Layout = IsUpright
                ? new RowLayout(18f) { Padding = new Insets(48f, 30f, 48f, 24f) }
                : new ColumnLayout(14f) { Padding = new Insets(30f, 30f, 30f, 30f) };
        }

        // On a wide page the list hangs on the right edge and is 300 shorter than its parent. The
        // shift by 30 divides that into gaps of 120 and 180 at its two ends.
        _paintJobScroll.Place = IsUpright
            ? Place.AlongBottom(150f, 24f)
            : new Place { AnchorMin = new Vector2(1f, 0f), AnchorMax = Vector2.One, Pivot = new Vector2(1f, 0.5f), Position = new Vector2(-16f, 30f), SizeDelta = new Vector2(172f, -300f) };
        _preview.Place = Place.Top(IsUpright ? 130f : 150f, right: IsUpright ? 0f : -130f);
    }

    private void SetupPaintJobs()
    {
        // The tiles of the last opening go first, or every further opening would add a second set
        // to the list.
        foreach (PaintJobItemUI item in _paintJobItems) item.DestroyNow();
        _paintJobItems.Clear();
        if (ItemDataManager.Instance is not { } items) return;
        foreach (SingleBikeItemData skin in items.GetSkinIDsForBike(CurrentBike))
        {
            var item = new PaintJobItemUI();
            item.SetData(skin, OnPaintJobClicked);
            _paintJobItems.Add(item);
        }

        _paintJobParent.Children.Add([.. _paintJobItems]);
        // The tiles have only just been added, so scrolling to the worn one waits for a frame.
        StartCentring(items.GetWornSkinIdForBike(CurrentBike));
    }

    private void OnPaintJobClicked(SingleBikeItemData skin)
    {
        SetPaintJobsToDefault();
        // Must come before the skin is put on: if the panel reports the end of its preview with
        // -1, OnStagePreviewed puts the worn skin back on.
        _infoBox.EndPreview();
        Garage?.EquipSkinWithId(skin.ItemId, saveSkin: true);
        SetPreviewTextForSkin(skin.ItemId);
        CenterPaintJob(skin.ItemId);
    }

    private void RefreshPaintJobLocks()
    {
        foreach (PaintJobItemUI item in _paintJobItems)
        {
            // Without item data the answer is null, which is not true, so the tile counts as
            // locked.
            item.SetIsLocked(ItemDataManager.Instance?.DoesPlayerOwnTheItem(item.ItemId, ItemEquipmentSlotBike.Skin) != true);
            item.RefreshNotification();
        }
    }

    /// <summary>Goes back to it, from whatever was only looked at.</summary>
    private void HighlightWornPaintJob()
    {
        Garage?.EquipWornSkin();
        // With no item data -1 stands for no skin: no tile is then highlighted by a real id, and
        // SetPreviewTextForSkin empties the caption.
        int worn = ItemDataManager.Instance?.GetWornSkinIdForBike(CurrentBike) ?? -1;
        foreach (PaintJobItemUI item in _paintJobItems) item.SetAnimation(item.ItemId == worn ? TweenAnimator.Type.Click : TweenAnimator.Type.Idle);
        SetPreviewTextForSkin(worn);
    }

    private void SetPaintJobsToDefault()
    {
        foreach (PaintJobItemUI item in _paintJobItems) item.SetAnimation(TweenAnimator.Type.Idle);
    }

    /// <param name="stage">The place of the stage that is looked at; -1 for none.</param>
    private void OnStagePreviewed(int stage)
    {
        if (stage < 0)
        {
            HighlightWornPaintJob();
            return;
        }

        // Bikes must exist here, as the stage looked at comes from its data.
        List<int> skins = Bikes!.GetUpgradeCostsForBike(CurrentBike).GetSkinsUnlockedByStage(stage);
        foreach (PaintJobItemUI item in _paintJobItems) item.SetAnimation(skins.Contains(item.ItemId) ? TweenAnimator.Type.Click : TweenAnimator.Type.Idle);
        // Stages count from 0 here and from 1 in the text. With Levels.Stage at 2, place 1 is
        // already reached and gets no caption, while place 2 reads "Stage 3 preview".
        ShowPreviewText(stage < Levels.Stage ? "" : $"Stage {stage + 1} preview");
        // If a stage brings several skins, all are animated but the list goes to the last one. If
        // it brings none, the list stays where it is.
        if (skins.Count > 0) CenterPaintJob(skins[^1]);
    }

    private void SetPreviewTextForSkin(int skin)
    {
        // No skin, an owned skin and missing item data all give -1, and so no caption. The last
        // case differs from RefreshPaintJobLocks, which shows a tile as locked then.
        int stage = skin < 0 || ItemDataManager.Instance?.DoesPlayerOwnTheItem(skin, ItemEquipmentSlotBike.Skin) != false
            ? -1
            : Bikes!.GetStageRequiredForBikeSkin(skin, CurrentBike);
        ShowPreviewText(stage > 0 ? $"Unlocked at stage {stage}" : "");
    }

    private void ShowPreviewText(string text)
    {
        _previewText.Text = text;
        // An empty text hides the plate as well, or it would stay on the screen as a bare padded
        // box.
        _preview.IsActiveItself = text.Length > 0;
    }

    private void CenterPaintJob(int skin)
    {
        if (_paintJobItems.Find(item => item.ItemId == skin) is { } item) _paintJobFocus.MoveToTargetRectTransform(item.Rect);
    }

    /// <summary>In the next frame it is known where everything stands.</summary>
    private void StartCentring(int skin) => CoroutineRunner.WaitOneFrame(() =>
    {
        // The page may have been closed within that one frame.
        if (IsActive) CenterPaintJob(skin);
    });

    private void CancelPaintJobScroll() => _paintJobFocus.ForceStopScrolling();
}
