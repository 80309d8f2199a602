using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ropes;

/// <summary>A bridge of planks that hangs between two places. Wheels roll along the curve, from the one to the other.</summary>
public sealed partial class HangingBridgeCreator : SceneryBuilder
{
    /// <summary>This object if there is none.</summary>
    public Transform? StartTransform;

    public Transform? EndTransform;

    /// <summary>Everything is built below it; below this object if there is none.</summary>
    public Transform? CreatedObjectsParent;

    /// <summary>Two that the bridge is drawn to. They only have to be there if <see cref="ChangeControlPointsManually"/> is set.</summary>
    public List<Transform?> AdditionalControlPoints = [];

    /// <summary>The bridge is there already, made by hand: nothing is built.</summary>
    public bool CreateFromPrefab = true;

    /// <summary>How far it is drawn down, for each metre between its ends on the map. Below 0 it is an arch.</summary>
    public float HangAmount = 0.5f;

    /// <summary>Metres that its middle sinks under a bike.</summary>
    public float GiveAmount;

    /// <summary>Leaves <see cref="AdditionalControlPoints"/> where they stand.</summary>
    public bool ChangeControlPointsManually;

    public CreatedMeshParameters CreatedMeshParams = new();
    public RopeParameters RopeParams = new();

    protected override SceneObject Root => Hanging.IsThere(CreatedObjectsParent) ? CreatedObjectsParent!.Object : Object;

    protected override void BuildParts(SafeNumbers values)
    {
        if (CreateFromPrefab) return;
        CreatedMeshParameters look = CreatedMeshParams.ToSafe(values);
        float hang = values.Keep(nameof(HangAmount), HangAmount, -10f, 10f);
        if (Hanging.GetControlPoints(this, StartTransform, EndTransform, AdditionalControlPoints, hang, ChangeControlPointsManually) is not { } curve)
            return;

        RandomSource random = CreateRandom();
        List<BridgePlank> planks = BridgeDeck.Lay(curve, look, random);
        if (look.IsTrainDestroyableBridge)
        {
            foreach (BridgePlank plank in planks) AddLoosePlank(plank, look, random);
            return;
        }

        Vector3[] joints = BridgeDeck.GetJoints(curve, planks);
        List<BoxCollider> pieces = AddColliders(joints, look);
        List<SceneObject> shown = [.. HangRopes(planks, curve[^1], RopeParams.ToSafe(values))];
        if (ShowDeck(planks, look) is { } deck) shown.Add(deck);

        float give = values.Keep(nameof(GiveAmount), GiveAmount, 0f, 10f);
        if (give == 0f || pieces.Count == 0) return;
        var giving = new GivingBridge(joints, pieces, give);
        foreach (SceneObject part in shown) giving.Carry(part);
        Root.Children.Add(new SceneObject("Give") { IsGenerated = true, Components = { giving } });
    }

    /// <summary>Puts what wheels roll on between two joints, with its upper side level with both.</summary>
    internal static void PutBetween(BoxCollider piece, Vector3 from, Vector3 to)
    {
        Quaternion turn = Rotations.Look(to - from);
        piece.Transform.SetPose((from + to) / 2f - Vector3.Transform(Vector3.UnitY, turn) * (piece.Size.Y / 2f), turn);
    }

    private SceneObject? ShowDeck(List<BridgePlank> planks, CreatedMeshParameters look)
    {
        var deck = new Messi();
        foreach (BridgePlank plank in planks) plank.AddTo(deck);
        return Show(deck, "Planks", look.Material ?? GameData.Instance?.RampData?.GetPlankMaterial(RampData.PlankMaterial.OverrideMaterial));
    }

    /// <summary>Their upper sides meet, whatever the planks look like, or wheels would jump from plank to plank.</summary>
    private List<BoxCollider> AddColliders(Vector3[] joints, CreatedMeshParameters look)
    {
        var pieces = new List<BoxCollider>();
        float width = (look.PlankLength.X + look.PlankLength.Y) / 2f;
        float depth = look.UseThickColliders ? 1f : (look.PlankThickness.X + look.PlankThickness.Y) / 2f;
        for (int i = 1; i < joints.Length; i++)
        {
            var piece = new BoxCollider { Size = new Vector3(width, depth, Vector3.Distance(joints[i - 1], joints[i])) };
            Root.Children.Add(new SceneObject("Collider") { IsGenerated = true, Components = { piece } });
            PutBetween(piece, joints[i - 1], joints[i]);
            pieces.Add(piece);
        }

        return pieces;
    }

    private IEnumerable<SceneObject> HangRopes(List<BridgePlank> planks, Vector3 end, RopeParameters look)
    {
        var ropes = new BridgeRopes(look, planks, end);
        foreach (List<Vector3> rope in ropes.Bottom.Concat(ropes.Sides).Where(static rope => rope.Count > 0))
            yield return RopeLine.Add(Root, "Rope", rope, look.Width, look.RopeMaterial).Object;
        foreach (List<Vector3> rope in ropes.Vertical)
            yield return RopeLine.Add(Root, "Rope", rope, look.VerticalSideRopeWidth, look.RopeMaterial).Object;

        var poles = new Messi();
        ropes.AddPoles(poles);
        Show(poles, "Poles", look.PoleMaterial ?? GameData.Instance?.RampData?.GetSupportStandMaterial(RampData.SupportStandMaterial.OverrideMaterial));
    }
}
