using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Windowing;

namespace Korvalo.Engine.UI;

/// <summary>
/// The ground of an interface: lies over the whole screen, in front of the world. Below it lengths count in units of a
/// 1920 x 1080 screen; on other shapes of screen there are more of them, sideways or upwards, and never fewer.
/// </summary>
public sealed class Canvas : UIElement
{
    public static readonly Vector2 ReferenceSize = new(1920f, 1080f);

    public Canvas(string name = "")
        : base(name)
    {
        Rect.Pivot = Vector2.Zero;
        SortingOrder = 0;
    }

    /// <summary>False counts lengths in pixels of the screen.</summary>
    public bool IsScaled { get; init; } = true;

    /// <summary>Pixels of the screen in one unit.</summary>
    public float ScaleFactor => Rect.LocalScale.X;

    /// <summary>Units that a notch may cover at the sides: as many on both, so that nothing stands askew.</summary>
    public float SideInset { get; private set; }

    protected internal override void OnChildrenChanged()
    {
        base.OnChildrenChanged();
        FitBoxes();
    }

    /// <summary>Takes the measures of the screen.</summary>
    internal void Fit(Screen screen)
    {
        Rectangle safe = screen.SafeArea;
        float inset = MathF.Max(0f, MathF.Max(safe.X, screen.Width - safe.Right));
        float scale = IsScaled ? MathF.Min((screen.Width - 2f * inset) / ReferenceSize.X, screen.Height / ReferenceSize.Y) : 1f;
        scale = MathF.Max(scale, 0.01f);

        Rect.LocalScale = new Vector3(scale, scale, 1f);
        Rect.SizeDelta = new Vector2(screen.Width, screen.Height) / scale;
        SideInset = inset / scale;
        FitBoxes();
    }

    private void FitBoxes()
    {
        foreach (SceneObject child in Children)
        {
            if (child is LayoutBox box) box.Place = Place.Fill(left: SideInset, right: SideInset);
        }
    }
}
