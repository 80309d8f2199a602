using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>
/// What all trains and their tracks are made of. Each thing stands at the place of its name's number. Vehicles lead ahead along z, with the
/// origin between the rails at their front.
/// </summary>
public sealed class TrainData : Component
{
    public TrainCreator.TrackParameters DefaultTrackParameters = new();

    /// <summary>The locomotive of each type of train.</summary>
    public List<Template?> Veturit = [];

    /// <summary>What the locomotive of each type pulls.</summary>
    public List<CarArray> Cars = [];

    public List<Material?> Materials = [];
    public List<Material?> DitchMaterials = [];

    /// <summary>First a locomotive that sets off, then wheels that roll.</summary>
    public List<SoundClip?> TrainAudioClips = [];

    /// <summary>Metres from which trains are silent.</summary>
    public float AudioclipMaxDistance = 100f;

    /// <summary>Metres between the rails for each type of train.</summary>
    public List<float> TrainWidths = [];

    /// <summary>Metres of a vehicle or of cargo: the largest of its parts along each axis of the world; nothing where there is nothing to see.</summary>
    public static Vector3 Measure(SceneObject thing)
    {
        Vector3 size = Vector3.Zero;
        foreach (Drawable part in thing.GetAllInChildren<Drawable>(includeInactive: true)) size = Vector3.Max(size, part.WorldBounds.Size);
        return size;
    }

    public Material? GetMaterial(MaterialType materialType) => Get(Materials, (int)materialType, nameof(Materials));

    public Material? GetDitchMaterial(TerrainMaterial terrain) => Get(DitchMaterials, (int)terrain, nameof(DitchMaterials));

    /// <summary>The locomotive of a kind of train.</summary>
    public Template? GetVeturi(TrainType trainType) => Get(Veturit, (int)trainType, nameof(Veturit));

    public Template? GetCar(TrainType trainType, int carIndex) =>
        Get(Cars, (int)trainType, nameof(Cars)) is { } kind ? Get(kind.Cars, carIndex, $"{nameof(Cars)} of {trainType}") : null;

    public float GetWidht(TrainType trainType) => Get(TrainWidths, (int)trainType, nameof(TrainWidths));

    public TrainCreator.TrackParameters GetDefaultTrackParameters() => DefaultTrackParameters;

    /// <summary>Lets a vehicle be heard, now and whenever it is switched on again.</summary>
    public void AddAudioSourceToCar(SceneObject car, int audioClipIndex, bool isLooping, bool is3dSound)
    {
        if (SoundController.Instance is not { } player || Get(TrainAudioClips, audioClipIndex, nameof(TrainAudioClips)) is not { } clip) return;
        SoundSource source = player.CreateAudioSource(car, clip, isLooping, is3dSound);
        source.MaxDistance = AudioclipMaxDistance;
        source.PlaysWhenEnabled = true;
        source.Play();
    }

    private T? Get<T>(List<T> things, int index, string list)
    {
        if (things.IsNotNullAndHasIndex(index) && things[index] is { } thing) return thing;
        D.LogError($"There is nothing at place {index} of {list}.", this);
        return default;
    }

    /// <summary>All that a locomotive can pull.</summary>
    public sealed class CarArray
    {
        public List<Template?> Cars = [];
    }

    /// <summary>What tracks and their stands are made of. Content holds the numbers.</summary>
    public enum MaterialType
    {
        Steel = 0,
        Stone = 1,
        Wood = 2,
        Concrete = 3,
        Red = 4,
        White = 5,
    }

    /// <summary>What lies beside a track. Content holds the numbers.</summary>
    public enum TerrainMaterial
    {
        Null = 0,
        Desert = 1,
        Forest = 2,
        Rocks = 3,
    }

    /// <summary>What runs on a line. Content holds the numbers.</summary>
    public enum TrainType
    {
        Cargo = 0,
        RollerCoaster = 1,
    }
}
