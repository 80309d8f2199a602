/*
 * Builds a page with three uses of StageView: a large one that can be turned by hand, a spinning
 * one with an animated rider, and a still one in each card of a scrolling list. The list makes its
 * cards through a factory and hands each an entry, which is a model's name. A click on a card
 * passes that name to Choose, which shows the same model in the large view. The steps reach the
 * same views and list from outside.
 */
using System.Numerics;
using Korvalo.Engine.Animation;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Input;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Lists;
using Korvalo.Game.Screens.Menus;
using Korvalo.Showroom.Screens;

namespace Korvalo.Showroom.Exhibits;

/// <summary>A page with things in 3D: one to turn by hand, a rider who moves, and a list of still ones.</summary>
public sealed class StagesExhibit : Exhibit
{
    /// <summary>
    /// Each name must match a file models/{name}.glb, since both Choose and the cards build their
    /// path from it. The "scrolled" step jumps to index 9, the last of the ten.
    /// </summary>
    private static readonly string[] Things = ["bike_ember", "bike_lagoon", "bike_saffron", "money_box", "barrel", "cactus", "mule", "checkpoint", "rattlesnake", "hay_bale"];

    /// <summary>
    /// A field, because the steps and Choose go on changing it after the page is built. The heading
    /// given here is only the start; the "turned" step sets another.
    /// </summary>
    private readonly StageView _large = new() { Place = Place.Fill(0f, 110f, 40f, 290f), CanBeTurned = true, Heading = 28f };

    public override string Description => "A page with things in 3D: one to turn by hand, a rider, and a list of others.";

    public override bool UsesKeyboard => true;

    public override void Open(Host host)
    {
        if (host.World.Input.Keyboard is null) host.World.Input.Add(new Keyboard());
        AssetStore assets = host.World.Assets;
        var rider = new StageView { Place = Place.Fill(88f, 200f, 120f, 150f), Heading = 40f, Spin = 12f };
        // The cards receive Choose itself, so they need to know nothing of the large view.
        var list = new ScrollList<string>(() => new Card(assets, Choose), ScrollAxes.Horizontal)
        {
            Place = Place.AlongBottom(190f, 60f, 0f, -LayoutBox.Reach),
            Padding = new Insets(20f, 0f, LayoutBox.Reach + 40f, 0f),
            CellSize = new Vector2(250f, 0f),
            Spacing = new Vector2(20f),
        };
        var page = new SlabPage(660f);
        page.Slab.Children.Add([new PageHeading("Ember", isName: true) { Note = "Stage 2" }, rider]);
        page.View.Children.Add([_large, list]);
        host.World.Scenes.Create("stages").Add(new Canvas("stages") { Children = { new SampleLand(), new LayoutBox { Children = { new PageRoom { Children = { page } } } } } });

        Choose("bike_ember");
        Model model = assets.Load<Model>("models/rider_man.glb");
        // The rider is instantiated straight into the view's stage and not passed to Show, because
        // his object is needed here to carry the animator.
        SceneObject man = model.Instantiate(rider.Stage);
        // The state machine is made from the model's own clips, so "wait" below has to be the name
        // of one of them.
        var animator = new Animator { Machine = StateMachine.Of(model.Clips) };
        man.Components.Add(animator);
        animator.Play("wait");
        // The view is framed by fixed bounds around a standing man, with their centre 0.85 above
        // the ground.
        rider.Frame(Bounds.Around(new Vector3(0f, 0.85f, 0f), new Vector3(0.5f, 1.6f, 0.5f)));
        list.Show(Things);

        Step("turned", () => _large.Heading = 200f);
        Step("other", () => Choose("money_box"));
        Step("scrolled", () => list.JumpTo(9));
        Step("hidden", () => page.IsActiveItself = false);
        Step("back", () => page.IsActiveItself = true);

        // Creates a new object from the template on each call, so the large view and a card can
        // show the same model at once.
        void Choose(string name) => _large.Show(assets.Load<Model>($"models/{name}.glb").Template.Create());
    }

    /// <summary>
    /// One row of the list: a panel with a still view of the entry's model on it. It keeps the
    /// store to load from and the callback to report a click to.
    /// </summary>
    private sealed class Card : ListRow<string>
    {
        private readonly StageView _view = new() { Place = Place.Fill(8f, 8f, 8f, 8f), IsStill = true, Heading = 28f };
        private readonly AssetStore _assets;
        private readonly Action<string> _choose;

        public Card(AssetStore assets, Action<string> choose)
        {
            (_assets, _choose) = (assets, choose);
            FocusCorners = new Vector4(22f);
            // The panel lies behind the view and is no touch target, so it does not take touches
            // meant for the card.
            Children.Add([new Shape(Surfaces.Panel with { Corners = new Vector4(22f) }) { Place = Place.Fill(), IsTouchTarget = false }, _view]);
        }

        /// <summary>
        /// Entry is the name this card was given by the list, the same one Show builds its path
        /// from.
        /// </summary>
        public override void OnClick() => _choose(Entry);

        protected override void Show(string entry) => _view.Show(_assets.Load<Model>($"models/{entry}.glb").Template.Create());
    }
}
