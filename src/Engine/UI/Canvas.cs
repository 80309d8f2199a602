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

    /// <summary>No notch takes more of the width than this on both sides, nor of the height.</summary>
    private const float MostInset = 0.08f;

    /// <summary>Units that are covered at each edge.</summary>
    private Insets _covered;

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

    /// <summary>Units that a notch covers above, on phones held upright.</summary>
    public float TopInset { get; private set; }

    protected internal override void OnChildrenChanged()
    {
        base.OnChildrenChanged();
        FitBoxes();
    }

    /// <summary>Takes the measures of the screen.</summary>
    internal void Fit(Screen screen)
    {
        Rectangle safe = screen.SafeArea;
        float inset = Math.Clamp(MathF.Max(safe.X, screen.Width - safe.Right), 0f, MostInset * screen.Width);
        float scale = IsScaled ? MathF.Min((screen.Width - 2f * inset) / ReferenceSize.X, screen.Height / ReferenceSize.Y) : 1f;
        scale = MathF.Max(scale, 0.01f);

        Rect.LocalScale = new Vector3(scale, scale, 1f);
        Rect.SizeDelta = new Vector2(screen.Width, screen.Height) / scale;
        SideInset = inset / scale;
        TopInset = screen.Height > screen.Width ? Math.Clamp(screen.Height - safe.Top, 0f, MostInset * screen.Height) / scale : 0f;
        _covered = new Insets(safe.X / scale, (screen.Height - safe.Top) / scale, (screen.Width - safe.Right) / scale, safe.Y / scale);
        FitBoxes();
    }

    private void FitBoxes()
    {
        foreach (SceneObject child in Children)
        {
            if (child is not LayoutBox box) continue;
            Insets free = box.AlwaysAppliesBothSides ? new Insets(SideInset, TopInset, SideInset, 0f) : _covered;
            box.Place = Place.Fill(free.Left, free.Top, free.Right, free.Bottom);
        }
    }
}
