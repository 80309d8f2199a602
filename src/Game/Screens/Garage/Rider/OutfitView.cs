/*
 * Lays out a row of item cards, a large preview and a title over a ground lit by rarity. A caller
 * starts with Begin, which empties the row, then calls AddCard for each item and fills the card it
 * gets back. Arrange places everything by the number of cards and the shape of the screen; it runs
 * after each AddCard and whenever the size changes.
 */
using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>Several things that come together: a card for each, and who wears them, before the light of their rarity.</summary>
internal sealed class OutfitView : UIElement
{
    private const float CardWidth = 344f;
    private const float CardHeight = 420f;
    private const float CardStep = 374f;
    private const float HeroWidth = 940f;

    /// <summary>From the edge of the screen: the button in its corner must not cover shoes.</summary>
    private const float BesideButton = 150f;

    private static readonly TextStyle Shout = TextStyles.Hero with { ShadowDrop = 8f, Shadow = Palette.Ink9.WithAlpha(0.55f), Wraps = false, LeastSize = 60f };

    private readonly BlazeGround _ground = new();
    private readonly UIElement _cards = new("cards");
    private readonly Label _title;

    public OutfitView(string title = "")
        : base("outfit")
    {
        Place = Place.Fill();
        _title = new Label(title, Shout);
        Children.Add([_ground, Hero, _cards, _title]);
        SizeChanged += Arrange;
    }

    public WorldSpacePreview Hero { get; } = new() { IsTouchTarget = true };

    public string Title { set => _title.Text = value; }

    /// <summary>Takes all cards away and lights the ground for others.</summary>
    public void Begin(ItemRarity rarity)
    {
        // Goes from the last to the first, so that taking one away doesn't shift those still to
        // come.
        for (int i = _cards.Children.Count - 1; i >= 0; i--) _cards.Children[i].DestroyNow();
        _ground.Show(rarity);
    }

    /// <param name="isOwned">A tick says so.</param>
    public VisualItemUI AddCard(bool isOwned)
    {
        // The count before adding is the new card's index: the third one stands at 2 * 374 = 748.
        var card = new VisualItemUI { Place = Place.TopLeft(_cards.Children.Count * CardStep, 0f, CardWidth, CardHeight) };
        if (isOwned)
        {
            card.Children.Add(new Shape(Surfaces.Plate)
            {
                Place = Place.BottomRight(2f, 14f, 58f, 58f),
                Children = { new IconImage("Check", 36f) { Place = Place.Centre(36f, 36f), Colour = Palette.Go } },
            });
        }

        _cards.Children.Add(card);
        Arrange();
        return card;
    }

    private void Arrange()
    {
        bool isUpright = Rect.Size.Y > Rect.Size.X;
        int count = _cards.Children.Count;
        // At least one step wide, so that the division below never meets zero.
        float width = MathF.Max(1, count) * CardStep;
        float room = Rect.Size.X - (isUpright ? 110f : HeroWidth);
        // Cards shrink to fit but never grow. On a screen 1920 wide and 1080 high the room is 1920
        // - 940 = 980; three cards need 1122 and are scaled to about 0.87, two need 748 and keep
        // their size.
        float growth = MathF.Min(1f, room / width);
        _cards.Rect.LocalScale = new Vector3(growth, growth, 1f);
        _cards.Place = isUpright ? Place.BottomLeft(70f, 260f, width, CardHeight) : Place.Left(84f, width, CardHeight);
        _title.Place = Place.TopLeft(92f, 70f, Rect.Size.X - (isUpright ? 184f : HeroWidth), 150f);
        // Without cards the preview takes nearly the whole screen and reaches 100 beyond both
        // sides.
        if (count == 0) Hero.Place = Place.Fill(-100f, 130f, -100f, 70f);
        else Hero.Place = isUpright ? Place.Fill(40f, 220f, 40f, 690f) : Place.TopRight(BesideButton, 0f, HeroWidth, Rect.Size.Y - 10f);
    }
}
