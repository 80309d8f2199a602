using System.Numerics;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Garage.Rider;

namespace Korvalo.Game.Screens.Shop;

/// <summary>
/// The shop as it is seen: one long shelf below its tabs, and beside it the rider who tries on what is chosen. Where nothing on the shelf can be
/// worn, the slab takes the whole width.
/// </summary>
internal sealed class ShopPage : SlabPage
{
    private const float SlabWidth = 1280f;

    /// <summary>Past the edge of the screen, until nothing of the slab's own edge is seen there any more.</summary>
    private const float EdgeRoom = 420f;

    /// <summary>So far the shelf goes on beneath the stripes at the edge of the slab.</summary>
    private const float StripeRoom = 70f;

    /// <summary>At the foot of the shelf the edge stands so much further left than in its middle.</summary>
    private const float LeanRoom = 60f;

    public const float SlideSeconds = 0.42f;

    /// <summary>The workshop shines through while the slab takes the whole width.</summary>
    private const float WideAlpha = 0.9f;

    private readonly UIElement _stripes = new("stripes") { Place = Place.Fill() };
    private readonly Action<float> _slide;
    private bool _isWide;
    private long _openedAt;
    private int? _slideTweenId;

    public ShopPage()
        : base(SlabWidth, "shop", viewShare: 0.42f)
    {
        _slide = SetEdge;
        Slab.Children.Add([ScrollRect, Tabs]);
        View.Children.Add([Room, Info]);

        // Cards go out of sight below them.
        foreach (Shape stripe in Edge[1..]) _stripes.Children.Add(stripe);
        Children.Add([_stripes, BuyButton]);
        SizeChanged += Arrange;
    }

    /// <summary>The edge of the slab has moved, or the shelf has another size.</summary>
    public event Action? Fitted;

    public ScrollView ScrollRect { get; } = new(ScrollAxes.Horizontal, "shelf");

    public ShopTabButtonsController Tabs { get; } = new();

    /// <summary>In whose middle the rider is shown.</summary>
    public UIElement Room { get; } = new("room");

    public ItemInfoBoxUI Info { get; } = new();

    public GenericButton BuyButton { get; } = new() { Size = ButtonSize.RightRailMain };

    /// <summary>Where the slab ends, at half its height, from the left.</summary>
    public float EdgeAt { get; private set; } = SlabWidth;

    /// <summary>It has just opened: nothing slides yet.</summary>
    public bool IsFresh => World!.Clock.FrameCount <= _openedAt + 2;

    /// <summary>Makes room for the rider, or for the shelf. On a phone held upright both have their own.</summary>
    public void SetWide(bool isWide, bool instant)
    {
        if (_isWide == isWide && !instant) return;
        _isWide = isWide;
        World?.Tweens.Cancel(_slideTweenId);
        FitShelf();
        float goal = isWide ? Rect.Size.X + EdgeRoom : SlabWidth;
        if (instant || !IsActive) SetEdge(goal);
        else _slideTweenId = World!.Tweens.Run(EdgeAt, goal, SlideSeconds, _slide).With(Easing.EaseInOutCubic).InRealTime().Id;
    }

    protected override void OnEnabled()
    {
        _openedAt = World!.Clock.FrameCount;
        Arrange();
        ShopController.Instance?.Open(this);
    }

    protected override void OnDisabled() => ShopController.Instance?.Close();

    private void SetEdge(float edge)
    {
        EdgeAt = edge;
        Framework.Slab.SetWidth(Edge, edge);
        float share = Numbers.Clamp01((edge - SlabWidth) / MathF.Max(1f, Rect.Size.X + EdgeRoom - SlabWidth));
        Edge[0].Alpha = float.Lerp(1f, WideAlpha, share);
        Callbacks.Raise(Fitted, this);
    }

    private void Arrange()
    {
        bool isUpright = IsUpright;
        _stripes.IsActiveItself = !isUpright;
        Tabs.Place = isUpright ? Place.TopLeft(60f, 34f) : Place.TopLeft(92f, 40f);
        Room.Place = isUpright ? Place.Fill(0f, 130f, 0f, 150f) : Place.AlongTop(640f, 130f, -70f);
        Info.Place = isUpright ? Place.BottomRight(52f, 30f, 740f) : Place.BottomRight(52f, 190f, 460f);
        BuyButton.Place = Place.BottomRight(0f, 0f);
        BuyButton.Rect.LocalScale = isUpright ? new Vector3(0.8f, 0.8f, 1f) : Vector3.One;
        FitShelf();
        SetWide(_isWide, instant: true);
    }

    private void FitShelf()
    {
        // On a higher screen the edge stands further right at the head of the shelf, and further left at its foot.
        float aside = Framework.Slab.FindOverhang(Rect.Size.Y);
        if (IsUpright) ScrollRect.Place = Place.Fill(0f, 200f, 0f, 250f);
        else ScrollRect.Place = Place.Fill(0f, 200f, _isWide ? SlabWidth - Rect.Size.X : -StripeRoom - aside, 250f);
        ScrollRect.Covered = IsUpright || _isWide ? default : new Insets(0f, 0f, StripeRoom + LeanRoom + 2f * aside, 0f);
    }
}
