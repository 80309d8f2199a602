/*
 * Builds swamp levels from the SwampPlace that belongs to the look. CreateGround, CreateCarriers
 * and Dress each ask SwampPlace.Of for it, and must agree on Deck: if it is empty the way runs on
 * mossy banks, otherwise on repeated models without ground. Dress then adds water, trees and
 * neighbours, and after them moon, fireflies, front light and mushrooms as the place demands.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Mossy banks in still water, among mangroves under a large moon or a low sun. Each look has neighbours of its own in that water.</summary>
public sealed class SwampLand : Land
{
    public override Theme Theme => Theme.Swamp;

    public override string Colours => "swamp";

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.WoodMossy, RampData.PlankMaterial.WoodMossy, RampData.BorderMaterial.WoodMossy, RampData.SupportStandMaterial.WoodMossy);

    /// <summary>
    /// The banks' Back ends at 8, beyond the 5 of Ridge.RockBack, so Ridge.LayGround swaps it for
    /// the rock drop when the level has a route.
    /// </summary>
    public override TrackLand CreateGround(LevelDraft draft) => SwampPlace.Of(draft.Design.Look).Deck.Length > 0 ? new TrackLand { HasGround = false } : new TrackLand
    {
        Tufts = [Load(draft, "grass")],
        Stone = Load(draft, "rock_boulder"),
        StoneCount = 3f,
        Shape = new TrackShape { Seed = 4f, Depth = 4f, Hem = 0.22f, Back = [new(1.5f, 0.2f), new(3f, 1f), new(5f, 2.6f), new(8f, 10f)] },
    };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        SwampPlace place = SwampPlace.Of(draft.Design.Look);
        // Banks need no carrier. For a deck, DeckLength must be set too, since it is the step from
        // piece to piece: the pier of swamp_porches repeats every 6 m.
        if (place.Deck.Length == 0) yield break;
        yield return new TrackModels
        {
            Models = [Load(draft, place.Deck)], Distance = place.DeckLength,
            Tints = place.DeckBark.Length > 0 ? new() { ["bark"] = [Colour.FromHex(place.DeckBark)] } : [],
        };
    }

    public override void Dress(LevelDraft draft)
    {
        SwampPlace place = SwampPlace.Of(draft.Design.Look);
        // Drop follows Flood, so the land lies 2.2 m below the water in each place: 1.6 gives 3.8,
        // and the 6 of swamp_ghost gives 8.2.
        Ridge.AddView(draft, new LandView
        {
            IsCarried = place.Deck.Length > 0,
            Flood = place.Flood,
            Drop = place.Flood + 2.2f,
            Roll = draft.Random.Between(1.4f, 2f),
            Rise = 0f,
            Glints = place.Glints,
            Far = place.Far,
            FarSize = 0.7f,
            CloudDistance = 0f,
            Crops =
            [
                new LandCrop
                {
                    // Near mangroves are a tenth as many as far ones, 4.6 against 46 by default,
                    // and TreeSize scales both: 1.25 turns 0.9 to 1.3 into 1.125 to 1.625.
                    Thing = Load(draft, "mangrove"), Count = place.Trees * 0.1f, Away = new Vector2(9f, 26f),
                    Size = new Vector2(0.9f, 1.3f) * place.TreeSize, Clearings = -1f, Footing = LandFooting.Wading,
                },
                new LandCrop
                {
                    Thing = Load(draft, "mangrove_far"), Count = place.Trees, Away = new Vector2(36f, 118f),
                    Size = new Vector2(1.1f, 1.9f) * place.TreeSize, Clearings = 0f, Footing = LandFooting.Wading,
                },
                new LandCrop
                {
                    Thing = Load(draft, "lily"), Count = 40f, Away = new Vector2(5f, 24f),
                    Size = new Vector2(0.8f, 1.5f), Clearings = -0.2f, Footing = LandFooting.Afloat,
                },
                .. place.Neighbours.Select(neighbour => neighbour.Create(draft)),
            ],
        });
        AddMoon(draft, place);
        if (place.IsDark) AddFireflies(draft);
        FrontLights.Add(draft, Colour.FromHex("#F0FFD8"), place.IsDark ? 1.6f : 0.8f);
        // Mushrooms need a bank to grow on, so places with a deck get none.
        if (place.Deck.Length == 0) Ridge.Line(draft, ["models/mushrooms.glb"], (6f, 20f), (1.6f, 2.2f), (0.8f, 1.2f), (0f, 0.1f));
    }

    /// <summary>By day it is a sun behind haze.</summary>
    private static void AddMoon(LevelDraft draft, SwampPlace place)
    {
        // Places without a moon set exactly 0, so comparing for equality is enough.
        if (place.MoonSize == 0f) return;
        var moon = new Moon { Ahead = 7f, Size = place.MoonSize, Height = place.MoonHeight, Route = draft.Route };
        // A colour scheme without a "moon" entry leaves the Moon's own default colours in place.
        if (Ridge.LoadColours(draft).Colours.TryGetValue("moon", out Colour colour)) (moon.Colour, moon.Halo) = (colour, colour.WithAlpha(0.4f));
        draft.Add(new SceneObject("Moon") { Components = { moon } });
    }

    private static void AddFireflies(LevelDraft draft)
    {
        RandomSource random = draft.Random;
        // Height lives outside the loop body so that it outlasts a step. Swarms come every 7 to 13
        // m, so about ten in 100 m.
        for (float z = draft.StartOfLand, height = 0f; z < draft.EndOfLand; z += random.Between(7f, 13f))
        {
            // Where the track has no height, the last known one is used: after 5 m, a swarm over a
            // gap also sits at 5 m. Before any height is known it is 0.
            height = draft.HeightAt(z) ?? height;
            draft.Place("Fireflies", "effects/fireflies.json", new Vector3(-random.Between(1f, 8f), height, z));
        }
    }

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
