using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Scenery.Towns;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Houses behind the way, wall to wall. They take no room on the way: it goes on before them.</summary>
public sealed class Street : Section
{
    /// <summary>Metres of a window of a generated house, and of a shop.</summary>
    private const float Window = 4f, Shop = 8f;

    /// <summary>Metres that land falls off behind the way on each metre, and at most.</summary>
    private const float Fall = 0.17f, MostFall = 1.5f;

    /// <summary>Templates with a generated house, which is another one each time, or models that face the camera.</summary>
    public List<string> Houses = ["templates/towns/shop_house_day.json"];

    /// <summary>Metres ahead of the section before it, where they begin.</summary>
    [Range(-200, 200)]
    public float Ahead;

    /// <summary>Metres.</summary>
    [Range(8, 300)]
    public float Length = 50f;

    /// <summary>Metres from the middle of the way to their fronts.</summary>
    [Range(3, 40)]
    public float Away = 7f;

    /// <summary>The most floors.</summary>
    [Range(1, 12)]
    public int Floors = 4;

    /// <summary>Metres between two houses.</summary>
    [Range(0, 40)]
    public float Gap;

    public override void Build(LevelDraft draft)
    {
        float start = draft.Pen.End.X + Ahead;
        draft.Reserve(start, start + Length);
        draft.BuildOver(() => BuildHouses(draft, start));
    }

    private void BuildHouses(LevelDraft draft, float start)
    {
        float end = start + Length;
        for (float z = start; z < end; z += Gap)
        {
            SceneObject house = draft.Assets.Load<Template>(Houses[draft.Random.Whole(0, Houses.Count)]).CreatePart();
            (float wide, float deep) = Shape(draft, house);
            if (z + wide > end + 0.5f) return;
            bool isGenerated = house.Get<MeshRenderer>() is null && (house.Get<BuildingGenerator>() is not null || house.Get<BuildingGeneratorCombiner>() is not null);

            // It stands as low as the way is anywhere before it.
            float ground = Enumerable.Range(0, 5).Min(i => draft.HeightAt(z + wide * i / 4f) ?? float.MaxValue);
            ground -= MathF.Min(MostFall, Away * Fall);
            if (ground > float.MinValue && ground < 1e6f)
            {
                house.Name = "House";
                house.Transform.LocalPosition = isGenerated ? new Vector3(-Away - deep, ground, z) : new Vector3(-Away - deep / 2f, ground, z + wide / 2f);
                draft.Add(house);
            }

            z += wide;
        }
    }

    /// <summary>Gives a generated house a size and a front of its own.</summary>
    /// <returns>Metres along the way and away from it.</returns>
    private (float Wide, float Deep) Shape(LevelDraft draft, SceneObject house)
    {
        RandomSource random = draft.Random;
        if (house.Get<BuildingGeneratorCombiner>() is { } block)
        {
            (block.width, block.depth, block.roofTexture) = (1, random.Whole(1, 3), random.Whole(0, 4));
            block.buildingDatas[^1]!.Floors = random.Whole(Math.Min(2, Floors), Floors + 1);
            block.buildingDatas[^1]!.FacadeTexture = random.Whole(0, 8);
            return (block.depth * Shop, block.width * Shop);
        }

        if (house.Get<BuildingGenerator>() is { } plain)
        {
            (plain.Width, plain.Depth, plain.RoofTexture) = (2, random.Whole(2, 5), random.Whole(0, 4));
            plain.buildingData.Floors = random.Whole(Math.Min(2, Floors), Floors + 1);
            plain.buildingData.FacadeTexture = random.Whole(0, 8);
            return (plain.Depth * Window, plain.Width * Window);
        }

        List<MeshRenderer> parts = house.GetAllInChildren<MeshRenderer>(includeInactive: true);
        return (parts.Max(static part => part.Mesh!.Bounds.Size.Z), parts.Max(static part => part.Mesh!.Bounds.Size.X));
    }
}
