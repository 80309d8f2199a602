using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Rewards;

/// <summary>All of a screen as one button. There is nothing else to go to, so it shows no focus.</summary>
internal sealed class TapArea : Control
{
    public TapArea()
        : base("tap") => Place = Place.Fill(-LayoutBox.Reach, -LayoutBox.ReachAbove, -LayoutBox.Reach);

    protected override void Paint(Painter painter)
    {
    }

    protected override bool Steer(Vector2 direction) => true;
}
