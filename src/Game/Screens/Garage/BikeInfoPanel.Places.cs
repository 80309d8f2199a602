/*
 * Places the panel's elements for one of three views, each with an upright and a sideways form.
 * Setting IsUpright runs Arrange, which places name and stage, then passes the margin and the
 * usable width to ArrangeNews, ArrangeUpgrades or ArrangeShop. News goes before the context.
 * Places are worked out from the state at that moment, so a change of size, news or context shows
 * only after another Arrange.
 */
using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Garage;

/// <content>Where everything stands on the slab, and on the one below the picture on a phone held upright.</content>
public sealed partial class BikeInfoPanel
{
    private const float Left = 88f;
    private const float BarHeight = 26f;

    private static readonly TextStyle NewStageStyle = TextStyles.Hero with { Size = 132f, Wraps = false };

    /// <summary>In the upgrade menu the stats stand in its rows.</summary>
    private bool HasOwnStats => Sliders[0].Parent == this;

    /// <summary>The slab lies below the picture.</summary>
    public bool IsUpright
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    }

    private void Arrange()
    {
        float left = IsUpright ? 48f : Left;
        float room = Rect.Size.X - 2f * left;
        _bikeName.Place = Place.TopLeft(left, IsUpright ? 28f : 44f);
        _bikeStage.Place = IsUpright ? Place.TopRight(left, 60f) : Place.TopLeft(left + 4f, 150f);
        _bikeStage.Style = TellsNews ? NewStageStyle : StageStyle;
        if (TellsNews) ArrangeNews(left, room);
        else if (_context == Context.UpgradeMenu) ArrangeUpgrades(left, room);
        else ArrangeShop(left, room);
    }

    private void ArrangeNews(float left, float room)
    {
        // Replaces the place that Arrange has just given the stage, so it has to come after that.
        _bikeStage.Place = IsUpright ? Place.TopRight(left, 16f) : Place.TopLeft(left - 4f, 168f);
        _stages.Place = Place.TopLeft(left + 10f, IsUpright ? 176f : 352f);
        SizeStages(IsUpright ? (room - 56f) * 0.25f : 126f);
        for (int i = 0; i < Sliders.Length; i++)
        {
            float y = IsUpright ? 300f + i * 92f : 506f + i * 99f;
            StatLabels[i].Place = Place.TopLeft(left, y);
            Sliders[i].Place = Place.TopLeft(left, y + 50f, IsUpright ? room : 500f, BarHeight);
        }
    }

    private void ArrangeUpgrades(float left, float room)
    {
        _sponsorsCount.Place = IsUpright ? Place.TopRight(270f, 60f) : Place.TopLeft(304f, 150f);
        _stages.Place = Place.TopLeft(left + 10f, IsUpright ? 586f : 790f);
        SizeStages(IsUpright ? (room - 56f) * 0.25f : 166f);
    }

    private void ArrangeShop(float left, float room)
    {
        float width = IsUpright ? (room - 56f) * 0.5f : 540f;
        _stages.Place = Place.TopLeft(left + 10f, IsUpright ? 140f : 210f);
        SizeStages(IsUpright ? (room - 56f) * 0.25f : 136f);
        // Sliders that stand in the rows of the upgrade menu have another parent, and places meant
        // for this slab would misplace them there.
        for (int i = 0; i < Sliders.Length && HasOwnStats; i++)
        {
            // Upright, the stats form two columns with a gap of 56. On a slab 1000 wide, room is
            // 904 and width 424, so the second column runs from 528 to 952, just 48 short of the
            // edge. The fourth stat (i = 3) falls in row 3 / 2 = 1, at 250 + 96 = 346.
            float x = left + (IsUpright && i % 2 == 1 ? width + 56f : 0f);
            float y = IsUpright ? 250f + i / 2 * 96f : 314f + i * 94f;
            StatLabels[i].Place = Place.TopLeft(x, y);
            Sliders[i].Place = Place.TopLeft(x, y + 51f, width, BarHeight);
        }

        float foot = IsUpright ? 456f : 706f;
        _sponsorsCount.Place = Place.TopLeft(left, foot);
        // Moves up to the margin when the sponsors' count is off, so that one has to be switched
        // on or off before this runs.
        _gemsCollected.Place = Place.TopLeft(left + (_sponsorsCount.IsActiveItself ? 180f : 0f), foot);
        UpgradeMenuButton.Place = IsUpright ? Place.TopRight(left, foot, 480f) : Place.TopLeft(left - 2f, 822f, 470f);
    }

    private void SizeStages(float width)
    {
        foreach (StageElementUI stage in _stageElements) stage.BestSize = new Vector2(width, 76f);
    }
}
