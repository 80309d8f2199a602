using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus;

/// <summary>The menu's way on, in the lower right corner. On the start screen it is the largest button of the game.</summary>
public sealed class ContinueButton : GenericButton
{
    /// <summary>What it takes beside the tabs, where it is largest.</summary>
    public const float MostWidth = 660f;

    private const float SpannedHeight = 252f;

    private static readonly ButtonSize Large = ButtonSize.RightRailMain with
    {
        Height = 300f,
        LeastWidth = 730f,
        PaddingLeft = 110f,
        PaddingBottom = 64f,
        Corners = new Vector4(38f, 0f, 0f, 0f),
        Text = TextStyles.Hero with { Spacing = -0.04f, Wraps = false },
        IconSize = 116f,
        ShadowOffset = new Vector2(-14f, 0f),
        ShadowBlur = 34f,
    };

    private readonly Label _caption = new("", TextStyles.Title with { Size = 34f, Weight = 700, Wraps = false })
    {
        Colour = Palette.Cream,
        IgnoresLayout = true,
        IsActiveItself = false,
    };

    private ParticleImage? _glitter;
    private float _span;

    public ContinueButton()
        : base("Play")
    {
        Type = GenericButtonType.Highlight;
        Size = ButtonSize.RightRailMain;
        Children.Add(_caption);
    }

    public bool IsGlittering
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (_glitter is null)
            {
                _glitter = new ParticleImage(World!.Assets.Load<Template>("effects/glitter.json")) { Place = Place.Centre(0f, 0f), IgnoresLayout = true };
                Children.Add(_glitter);
            }

            if (value) _glitter.Play();
            else _glitter.Stop();
        }
    }

    /// <summary>Says below the word what it leads to, on a button that is large enough for that; empty for the usual size.</summary>
    public string Caption
    {
        get => _caption.Text;
        set
        {
            _caption.Text = value;
            _caption.IsActiveItself = value.Length > 0;
            Fit();
            Icon = value.Length > 0 ? "Play" : "";
            Layout!.Alignment = value.Length > 0 ? Spot.Left : Spot.Centre;
        }
    }

    /// <summary>Lets it reach from side to side of the page.</summary>
    /// <param name="width">Of the page; 0 for the lower right corner.</param>
    public void Span(float width)
    {
        _span = width;
        Fit();
    }

    /// <summary>Sparks from before a ride have no place after it.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        IsGlittering = false;
    }

    private void Fit()
    {
        ButtonSize size = Caption.Length > 0 ? Large : ButtonSize.RightRailMain;
        _caption.Place = Place.BottomLeft(122f, _span > 0f ? 34f : 55f);
        if (_span > 0f) size = size with { Height = MathF.Min(size.Height, SpannedHeight), LeastWidth = _span, Lean = 0f, Corners = default, ReachLeft = LayoutBox.Reach };
        Size = size;
    }
}
