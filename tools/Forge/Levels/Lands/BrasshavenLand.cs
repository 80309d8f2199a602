using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>A harbour that runs by clockwork. Each look is another part of it, with a ground of its own.</summary>
public abstract class BrasshavenLand : Land
{
    /// <summary>Metres that one sees into the water.</summary>
    private const float Shallows = 2f;

    public override IReadOnlyList<string> Looks => [.. Quarters.Keys];

    public override RampLook Ramps { get; } = new(
        RampData.RampMaterial.Wood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Wood, RampData.SupportStandMaterial.Wood);

    /// <summary>By their looks.</summary>
    private protected abstract IReadOnlyDictionary<string, Quarter> Quarters { get; }

    public override TrackLand CreateGround(LevelDraft draft) => new() { HasGround = false };

    public override IEnumerable<TrackPart> CreateCarriers(LevelDraft draft)
    {
        Quarter own = Quarters[draft.Design.Look];
        yield return new TrackModels { Models = [.. own.Ways.Select(way => Load(draft, way))], Distance = own.WayLength };
    }

    public override void Dress(LevelDraft draft)
    {
        Quarter own = Quarters[draft.Design.Look];

        // Around a spiral water that follows the way would climb with it.
        bool isLevel = draft.Towers.Count > 0;
        var view = new LandView
        {
            IsCarried = true, Drop = own.Depth + (own.IsAfloat ? Shallows : 0f), Roll = own.Roll, Rise = 0f, IsLevel = isLevel, Far = FarLand.None, CloudDistance = 0f,
            Crops = [.. own.Crops.Select(crop => crop.Create(draft))],
        };
        if (own.IsAfloat) (view.Sea, view.Flood, view.Glints) = (isLevel ? own.Depth : 0f, isLevel ? 0f : own.Depth, 120f);
        List<LandPart> parts = [.. own.Rows.Select(row => row.Create(draft))];
        if (own.Walls.Length > 0)
        {
            // Its pieces meet, also behind gaps, and its floor is level.
            const float bay = 12f;
            view.Dip = 0f;
            parts.Add(new LandRow { Things = [.. own.Walls.Select(wall => Load(draft, wall))], Away = new Vector2(own.Away), Distance = new Vector2(bay * own.WallSize), Size = new Vector2(own.WallSize) });
        }
        else
        {
            if (!own.IsSunken) view.CloudDistance = draft.Random.Between(110f, 160f);
            parts.AddRange(own.Town.Select(away => LineHouses(draft, away)));
            if (own.Town.Length > 0)
            {
                parts.Add(new LandRow { Things = [Load(draft, "key_tower")], Away = new Vector2(84f, 105f), Distance = new Vector2(45f, 90f), Size = new Vector2(1.5f, 1.9f), Up = 3f });
                parts.Add(new LandRow { Things = GetHouses(draft), IsFar = true, Away = new Vector2(124f, 170f), Distance = new Vector2(9f, 16f), Size = new Vector2(1.7f, 2.1f), Up = Shallows });
            }
        }

        Ridge.AddView(draft, view, [.. parts]);
        if (own.Walls.Length > 0) view.Pits.Clear();
        if (own.Things.Length > 0) Ridge.Line(draft, own.Things, (16f, 30f), (1.5f, 1.52f), (0.9f, 0.9f), (0f, 0f), turns: false);
        if (own.Light > 0f) FrontLights.Add(draft, Colour.FromHex(own.LightColour), own.Light, 12f);
    }

    /// <summary>House by house, each in another colour, higher with each street.</summary>
    private static LandRow LineHouses(LevelDraft draft, float away)
    {
        float size = 1f + (away - 30f) * 0.004f;
        return new LandRow
        {
            Things = GetHouses(draft), Away = new Vector2(away, away + 1.2f), Distance = new Vector2(5.6f, 6f) * size, Size = new Vector2(size), Up = Shallows + (away - 40f) * 0.04f,
            Tints = { ["plaster_2"] = [Colour.FromHex("#C07A74"), Colour.FromHex("#B98A4E"), Colour.FromHex("#8C4652"), Colour.FromHex("#C9B08C"), Colour.FromHex("#6E6A8C")] },
        };
    }

    private static List<Template> GetHouses(LevelDraft draft) => [.. Enumerable.Range(1, 3).Select(number => Load(draft, $"cog_house_{number}"))];

    private static Template Load(LevelDraft draft, string model) => draft.Assets.Load<Template>($"models/{model}.glb");

    private protected sealed class Quarter
    {
        /// <summary>Pieces that one rides on.</summary>
        public required string[] Ways { get; init; }

        /// <summary>Metres of each.</summary>
        public float WayLength { get; init; } = 6f;

        /// <summary>Metres from there down to the water, a street or a floor.</summary>
        public required float Depth { get; init; }

        public bool IsAfloat { get; init; }

        /// <summary>It lies below the water, where no clouds are seen.</summary>
        public bool IsSunken { get; init; }

        /// <summary>Metres of its hills.</summary>
        public float Roll { get; init; }

        /// <summary>Metres to each row of houses.</summary>
        public float[] Town { get; init; } = [];

        /// <summary>Pieces of 12 m behind all of it, for what lies below a roof.</summary>
        public string[] Walls { get; init; } = [];

        public float WallSize { get; init; } = 1f;

        /// <summary>Metres from the way to the walls.</summary>
        public float Away { get; init; }

        public ThingRow[] Rows { get; init; } = [];

        public ThingCrop[] Crops { get; init; } = [];

        /// <summary>What stands at the far edge of the way now and then.</summary>
        public string[] Things { get; init; } = [];

        /// <summary>How bright the lamps before it are.</summary>
        public float Light { get; init; }

        public string LightColour { get; init; } = "#FFE6C0";
    }

    /// <summary>Things that are strewn behind the way: how many in 100 metres of it, how far behind, and how large.</summary>
    private protected sealed record ThingCrop(string Model, float Count, float Near, float Far, float Least, float Most, LandFooting Footing = LandFooting.Dry)
    {
        public LandCrop Create(LevelDraft draft) => new()
        {
            Thing = Load(draft, Model), Count = Count, Away = new Vector2(Near, Far), Size = new Vector2(Least, Most), FacesTrack = true, Clearings = -1f, Footing = Footing,
        };
    }
}
