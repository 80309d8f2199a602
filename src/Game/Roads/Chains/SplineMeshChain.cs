using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Roads.Extending;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Roads.Chains;

/// <summary>
/// Lays pieces of several kinds end to end along a spline: kerb stones, a fence of differing panels, a row of rocks. Which piece stands where
/// is stored, so that a chain looks the same each time; "forge bake" picks those that are missing.
/// </summary>
public sealed partial class SplineMeshChain : Component, IDeferredMeshBuilder, IBakeable, ISteady
{
    private readonly BuiltChild _built;
    private int _buildCount;

    /// <summary>Those that are stored, and those that were picked besides.</summary>
    private List<Piece> _pieces = [];

    public SplineMeshChain() => _built = new BuiltChild(this, "ChainMesh");

    public MeshBuildPhase Phase => MeshBuildPhase.Generate;

    public bool IsBuilt => GeneratedMesh is not null;

    public Mesh? GeneratedMesh => _built.Mesh;

    /// <summary>How far into its sequence the chain reaches.</summary>
    public int UsedEntryCount { get; private set; }

    /// <summary>What the last build did, or why there is nothing to see.</summary>
    public string Status { get; private set; } = "";

    void IDeferredMeshBuilder.Build() => Rebuild();

    /// <summary>Builds the chain anew by the present numbers. While a level loads, other threads do the work.</summary>
    public void Rebuild()
    {
        if (!IsRunning)
        {
            Status = "Not built — the component is disabled or its object is inactive.";
            return;
        }

        int number = ++_buildCount;
        if (Prepare(out string problem) is not { } plan)
        {
            Fail(problem);
            return;
        }

        // Somebody may build it anew meanwhile.
        MeshBuildQueue.Enqueue(new BuildStep<ChainResult>(this, () => ChainBuild.Run(plan), result => Show(result, number)));
    }

    /// <summary>Picks all pieces anew, except those that are locked.</summary>
    public void Randomize()
    {
        seed = RandomSource.Shared.Whole(1, int.MaxValue);
        PiecePicker picker = CreatePicker(new SafeNumbers(this));
        for (int i = 0; i < sequence.Count; i++)
        {
            if (sequence[i].locked) continue;
            int before = i > 0 ? sequence[i - 1].variant : -1;
            int after = i + 1 < sequence.Count && sequence[i + 1].locked ? sequence[i + 1].variant : -1;
            sequence[i] = picker.RollPiece(i, before, after);
        }

        Rebuild();
    }

    /// <summary>Drops the pieces that the chain, as it is now, has no room for. One that isn't built knows of none.</summary>
    public void TrimUnused()
    {
        if (IsBuilt && UsedEntryCount < sequence.Count) sequence.RemoveRange(UsedEntryCount, sequence.Count - UsedEntryCount);
    }

    /// <summary>Keeps the pieces that were picked, for tools that save the level.</summary>
    public void Bake()
    {
        Rebuild();
        if (IsBuilt) sequence = _pieces;
    }

    protected override void OnEnabled() => MeshBuildQueue.Enqueue(this);

    protected override void OnDisabled()
    {
        MeshBuildQueue.Cancel(this);
        _buildCount++;
        _built.Clear();
    }

    private void Show(ChainResult result, int number)
    {
        if (number != _buildCount) return;
        (_pieces, UsedEntryCount) = (result.Sequence, result.UsedEntryCount);
        if (result.Shown is not { } mesh)
        {
            Fail(result.Status);
            return;
        }

        Status = result.Status;
        D.Log(Status, this);
        _built.Show(mesh, result.Materials.Select(static material => material ?? new Material()), result.Solids);
    }

    private void Fail(string problem)
    {
        Status = problem;
        D.LogError(problem, this);
        _built.Clear();
    }

    public enum Axis
    {
        X = 0,
        Y = 1,
        Z = 2,
    }

    /// <summary>What of a chain is solid.</summary>
    public enum ColliderMode
    {
        None = 0,

        /// <summary>Its triangles, to ride on.</summary>
        Mesh = 1,
    }

    /// <summary>Which pieces become shorter.</summary>
    public enum FitMode
    {
        /// <summary>All of them, by the same share.</summary>
        SquashAll = 0,

        SquashLast = 1,
    }

    /// <summary>Bumps on the chain. They lie along the straight chain, and bend with it.</summary>
    public sealed class NoiseSettings : BumpSettings
    {
        public NoiseSettings() => bumpHeight = 0.25f;
    }

    /// <summary>What stands at one place of the chain.</summary>
    public sealed class Piece
    {
        /// <summary>Its number among the kinds of pieces.</summary>
        public int variant;

        /// <summary>Runs back to front.</summary>
        public bool mirror;

        /// <summary>Chosen by hand: it stays when the others are picked anew.</summary>
        public bool locked;
    }

    /// <summary>A kind of piece.</summary>
    public sealed class Variant
    {
        public Mesh? mesh;

        /// <summary>One for each of its lists of triangles; none for those of the chain.</summary>
        public List<Material?> overrideMaterials = [];

        /// <summary>How often it is picked, beside the others. 0 counts as 1.</summary>
        public float weight = 1f;

        /// <summary>Stands only where the sequence names it.</summary>
        public bool excluded;

        public float Weight => weight > 0f ? weight : 1f;
    }
}
