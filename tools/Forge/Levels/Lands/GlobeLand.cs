/*
 * Sets a snowy village beside a way of two alternating pieces that replaces the ground. Dress
 * gives Ridge a view with snow-covered pines and the village that VillageLand builds from the snow
 * models, then adds faint lamps along the whole land.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>The village in a snow globe, along its turned foot. What lies behind the glass is somebody's living room.</summary>
public sealed class GlobeLand : Land
{
    public override Theme Theme => Theme.Special;

    public override string Colours => "globe_winter";

    /// <summary>
    /// The single look has the same name as the colours, so a renaming has to cover both.
    /// </summary>
    public override IReadOnlyList<string> Looks { get; } = ["globe_winter"];

    public override string Block => "models/ice_block.glb";

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        yield return new TrackModels { Models = [Load(draft, "globe_way"), Load(draft, "globe_way_2")], Distance = 6f };
    }

    public override void Dress(LevelDraft draft)
    {
        // The pines are one crop with two models: the far version is its Thing, and the full one
        // is given as NearThing.
        Ridge.AddView(
            draft,
            new LandView
            {
                IsCarried = true, Drop = 6f, Roll = draft.Random.Between(4f, 5f), Rise = 0.1f, Far = FarLand.Downs, FarSize = 0.7f, CloudDistance = 0f,
                Crops = [new LandCrop { Thing = Load(draft, "pine_snow_far"), NearThing = Load(draft, "pine_snow"), Count = 60f, Size = new Vector2(1.1f, 2f), Clearings = 0f }],
            },
            VillageLand.CreateVillage(draft, "cottage_snow", "church_snow"));
        // Much weaker than in the other lands that use these lamps, and at the default spacing of
        // 18 m.
        FrontLights.Add(draft, Colour.FromHex("#FFEBC8"), 0.5f);
    }

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");
}
