/*
 * Shows support stands and wire fences on flat ground, in three arrangements. Open puts the game
 * data with the ramp templates into a scene of its own, registers the three steps and runs the
 * first. Each step begins with the private Open, which closes the last stage and makes a new one,
 * then adds its objects and places the camera. The stage is therefore null until a step has run,
 * and Add may be called only after that Open.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Hosting;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Fences;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Scenery.Stands;
using Korvalo.Showroom.Lands;
using static Korvalo.Game.Scenery.Stands.SupportStandCreator;

namespace Korvalo.Showroom.Exhibits;

/// <summary>What carries roads and decks, and what stands beside them.</summary>
public sealed class StandsExhibit : Exhibit
{
    private Host _host = null!;
    private LandStage? _stage;

    public override string Description => "Stands of each kind, and wire fences.";

    public override void Open(Host host)
    {
        _host = host;
        // The data joins its scene before the first step runs, so it is there when the first stand
        // is made.
        var game = new GameData { RampDataPrefab = host.World.Assets.Load<Template>("templates/ramps.json") };
        host.World.Scenes.Create("game").Add(new SceneObject("game") { Components = { game } });
        Step("stands", ShowStands);
        Step("rows", ShowRows);
        Step("fences", ShowFences);
        // Runs the step registered first, "stands"; changing the order of the calls above changes
        // what the exhibit opens with.
        Steps[0].Act();
    }

    private void ShowStands()
    {
        Open(LandLooks.Mountain);
        float z = -11f;
        // Values come in ascending order, so Skip(1) leaves out the lowest one. A type added to
        // the enum later gets a stand here without further change.
        foreach (SupportStandType type in Enum.GetValues<SupportStandType>().Skip(1))
        {
            bool isLong = type == SupportStandType.ConstructionScaffolding;
            // Each stand is given the settings of several kinds, and Type decides which kind it
            // is. The material follows from the type's number: % 6 + 1 stays within 1 to 6, so
            // type 5 gets 6 and type 6 gets 1.
            Add(new Vector3(0f, 4f, z), new SupportStandCreator
            {
                Type = type,
                Params = { Length = 4.2f, Width = 2f, BeamWidth = type == SupportStandType.StraightSteelStructure ? 0.06f : 0.12f, Material = (RampData.SupportStandMaterial)((int)type % 6 + 1) },
                AStand = { DistanceBetweenHorizontalBeams = 1.6f },
                Cylinder = { Radius = 0.6f, RibbonWidth = 0.14f, OusideRibbonAmount = 0.3f },
                StraightSteelStructure = { Width = 0.5f, BlockWidth = 0.6f, DistanceBetweenHorizontalBeams = 0.7f },
                ConstructionScaffolding =
                {
                    Length = 4f, Height = 4.2f, ScaffoldingHorizontalDivision = 2f, ScaffoldingVerticalDivision = 1.4f, ScalloldingBasePoleWidth = 0.12f,
                    ScaffoldingCornerBrickWidth = 0.18f,
                },
            });
            // Scaffolding is followed by a wider step of 7, the other kinds by 3.7, so that the
            // next stand keeps clear of it.
            z += isLong ? 7f : 3.7f;
        }

        _stage!.LookAtBike(new Vector3(0f, 2f, 0f), away: 25f, up: 4f, ahead: 0f, high: 0f);
    }

    private void ShowRows()
    {
        Open(LandLooks.City);
        float x = -1f;
        // One creator makes a whole row here: four stands 6 apart, so 18 from first to last. The
        // two rows lie at x = -1 and x = -5.
        foreach (SupportStandType type in (ReadOnlySpan<SupportStandType>)[SupportStandType.AStand, SupportStandType.StraightSteelStructure])
        {
            Add(new Vector3(x, 4f, -10f), new SupportStandCreator
            {
                Type = type,
                Params =
                {
                    Length = 4f, Width = 2f, BeamWidth = 0.08f, CreateMultiple = true, NumberOfStands = 4, DistanceBetweenStands = 6f,
                    Material = RampData.SupportStandMaterial.Steel,
                },
                AStand = { DistanceBetweenHorizontalBeams = 1.6f },
                StraightSteelStructure = { Width = 0.6f, BlockWidth = 0.7f, DistanceBetweenHorizontalBeams = 0.8f },
            });
            x -= 4f;
        }

        _stage!.LookAtBike(new Vector3(0f, 2f, 0f), away: 22f, up: 5f, ahead: 0f, high: 0f);
    }

    private void ShowFences()
    {
        Open(LandLooks.City);
        Material wire = _host.World.Assets.Load<Material>("materials/ramps/fence_chain_link.json");
        // Each fence has more poles than the one before: the first has neither top, bottom nor
        // cross poles, the second adds the top one, and the third has them all. Their frames take
        // materials 6, 5 and 4.
        for (int i = 0; i < 3; i++)
        {
            var fence = new ChainLinkFence
            {
                FenceMaterial = wire, Length = 6.4f, Height = 2.6f, PoleWidth = 0.12f, ExtraPoleHeight = 0.2f, CreateTopPole = i > 0, CreateBottomPole = i > 1,
                CreateCrossPoles = i == 2, Material = (RampData.SupportStandMaterial)(6 - i),
            };
            // The fences start at z = -10, -3 and 4. The distance of 7 is 0.6 more than a fence's
            // length of 6.4.
            _stage!.Add(new SceneObject("fence") { Components = { fence }, Transform = { LocalPosition = new Vector3(-1.4f, 0f, i * 7f - 10f) } });
        }

        _stage!.Ride(Vector3.Zero, 0f, "stand", "ember", "man");
        _stage.LookAtBike(Vector3.Zero, away: 19f, up: 3f, ahead: 0f, high: 1.2f);
    }

    /// <summary>
    /// Closing comes before the new stage is made, so two stages never stand in the world together.
    /// On the first call there is nothing to close. The ground is one line of three points, all at
    /// height 0.
    /// </summary>
    private void Open(LandLook look)
    {
        _stage?.Close();
        _stage = new LandStage(_host.World, look);
        _stage.Grow([[(-60f, 0f), (0f, 0f), (80f, 0f)]]);
    }

    /// <summary>
    /// The place is local to the stage, and the stand goes with it when the next step closes that
    /// stage.
    /// </summary>
    private void Add(Vector3 place, SupportStandCreator stand) =>
        _stage!.Add(new SceneObject("stand") { Components = { stand }, Transform = { LocalPosition = place } });
}
