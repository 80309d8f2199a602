using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Shop;

/// <summary>Holds the cards of a department and finds their places. All of them stand along the edge of a slab, which leans.</summary>
public abstract class ShopCategoryLayoutGroup : UIElement
{
    /// <summary>Of the department's height; above stands its name.</summary>
    private const float HeightShare = 0.9f;

    /// <summary>The way in which something goes out of sight behind an edge.</summary>
    private const float FadeWay = 90f;

    private protected static readonly float LeanShare = MathF.Tan(float.DegreesToRadians(Surfaces.Lean));

    private protected ShopCategoryLayoutGroup(Settings settings)
        : base("cards")
    {
        LayoutSettings = settings;
        Helpers.StretchToParentCorners(Rect, maxY: HeightShare);
    }

    public Settings LayoutSettings { get; }

    /// <summary>What its department takes of the shelf.</summary>
    public float Width { get; private protected set; }

    private protected static ShopLayoutSettings Sizes => ShopSettingsProvider.GetLayoutSettings();

    /// <summary>Places all cards anew, for the height that there is.</summary>
    public abstract void Refresh();

    /// <summary>Lets cards go out of sight where they reach beyond an edge, so far from the left.</summary>
    public void CoverBeyond(float edge)
    {
        Rectangle own = Rect.Area;
        for (int i = 0; i < Children.Count; i++)
        {
            if (Children[i] is not UIElement card) continue;
            Rectangle area = card.Rect.Area;
            Vector3 place = card.Rect.LocalPosition;
            float right = place.X + area.Right - own.X - LeanShare * (place.Y + area.Centre.Y - own.Centre.Y);
            card.Alpha = Numbers.Clamp01(1f - (right - edge) / FadeWay);
        }
    }

    public sealed class Settings
    {
        /// <summary>Where a department is higher than usual, it has more of them.</summary>
        public int RowCount = 1;

        /// <summary>Fills one column after another, instead of rows.</summary>
        public bool FillsColumnsFirst = true;
    }
}
