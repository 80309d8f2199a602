using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Building;

/// <summary>
/// Grows a thing from a few numbers whenever it is switched on; while a level loads, in its turn. All that it makes stands in generated
/// objects below its own, and goes with it.
/// </summary>
public abstract class SceneryBuilder : Component, ICreatable, IDeferredMeshBuilder
{
    /// <summary>For things that nobody gives a material.</summary>
    private static readonly Material Plain = new() { Name = "plain" };

    private readonly BuiltParts _built = new();

    public bool IsCreated { get; set; }

    public MeshBuildPhase Phase => MeshBuildPhase.Generate;

    public bool IsBuilt => IsCreated;

    /// <summary>What it builds stands below this one.</summary>
    protected virtual SceneObject Root => Object;

    /// <summary>Builds it anew, at once. Whatever fails, nobody has to wait for it any longer.</summary>
    public void Create()
    {
        var values = new SafeNumbers(this);
        try
        {
            _built.Renew(Root, () => BuildParts(values));
        }
        catch (Exception exception)
        {
            D.LogError($"It could not be built to its end: {exception}", this);
        }

        values.Report();
        IsCreated = true;
    }

    void IDeferredMeshBuilder.Build() => Create();

    public void OnBake() => _built.Clear();

    protected abstract void BuildParts(SafeNumbers values);

    protected override void OnEnabled()
    {
        IsCreated = false;
        MeshBuildQueue.Enqueue(this);
    }

    protected override void OnDisabled() => MeshBuildQueue.Cancel(this);

    protected override void OnDestroyed() => _built.Destroy();

    /// <summary>For all that is left to chance: the same in a place each time, on every machine.</summary>
    protected RandomSource CreateRandom()
    {
        Vector3 place = Vector3.Round(Transform.Position * 10f);
        return new RandomSource((int)(place.X + 31f * place.Y + 997f * place.Z));
    }

    /// <summary>Shows what was built.</summary>
    /// <param name="pose">Where it stands if it was built around the world's origin; otherwise its points are places in the world.</param>
    /// <returns>The new object; none where there is nothing to see.</returns>
    protected SceneObject? Show(Messi messi, string name, Material? material, (Vector3 Position, Quaternion Rotation)? pose = null)
    {
        if (messi.Vertices.Count == 0) return null;
        messi.Material = material ?? Plain;
        messi.CreateMesh(null, name, smooth: true, pose is null ? Transform.Position : Vector3.Zero, destroyList: _built.Meshes);
        SceneObject shown = messi.CreatedObject!;
        if (pose is var (position, rotation)) shown.Transform.SetLocalPose(position, rotation);
        shown.MoveTo(Root, keepWorldPose: true);
        return shown;
    }

    /// <summary>Shows a finished mesh, whose points lie around this object.</summary>
    protected SceneObject Show(Mesh mesh, Material material)
    {
        _built.Meshes.Add(mesh);
        var shown = new SceneObject(mesh.Name)
        {
            IsGenerated = true,
            Components = { new MeshRenderer { Mesh = mesh, Material = material } },
            Transform = { LocalPosition = Transform.Position },
        };
        shown.MoveTo(Root, keepWorldPose: true);
        return shown;
    }
}
