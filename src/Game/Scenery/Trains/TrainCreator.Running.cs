using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Trains;

/// <content>The train itself.</content>
public sealed partial class TrainCreator
{
    private const float SmallestSpeed = 0.1f;

    /// <summary>The share of the track from which on vehicles are to be seen.</summary>
    private const float HiddenShare = 0.001f;

    private readonly List<TrainCar> _cars = [];

    /// <summary>The numbers that the train runs by.</summary>
    private TrainParameters _train = new();

    private TrainState _state;
    private TrainState _checkpoint;

    private bool IsWaiting => _train.StartTrainMethod switch
    {
        StartMethod.GameStart => LevelController.Instance is { GameState: GameState.Null or GameState.NotStarted },
        StartMethod.Trigger => !_state.IsTriggered,
        _ => false,
    };

    /// <summary>Lets a train set off that waits for a bike, if it is one.</summary>
    public void ReceiveTrigger(Collider? collider)
    {
        if (collider is not null && Helpers.IsBike(collider)) _state.IsTriggered = true;
    }

    private void DestroyTrain()
    {
        foreach (TrainCar car in _cars) car.Object.DestroyNow();
        _cars.Clear();
    }

    /// <param name="isFirst">Later ones set off without a whistle: who tries often would hear nothing else.</param>
    private void CreateTrain(TrainData data, bool isFirst)
    {
        _state.Place = _train.StartSpot01;
        _checkpoint = _state;
        float ahead = 0f;
        for (int i = 0; i < _train.VaunuCount; i++)
        {
            int kind = _train.OverridedCarTypes.IsNotNullAndHasIndex(i) ? _train.OverridedCarTypes[i] : 0;
            if ((i == 0 ? data.GetVeturi(_train.TrainType) : data.GetCar(_train.TrainType, kind)) is not { } template) continue;
            TrainCar car = AddCar(template, ahead);
            ahead += car.Length;
            if (_train.TrainType == TrainData.TrainType.Cargo) AddSounds(data, car.Object, i, isFirst);
            if (_train.Cargos.IsNotNullAndHasIndex(i)) Load(car, _train.Cargos[i]);
        }

        PutCars();
    }

    private TrainCar AddCar(Template template, float ahead)
    {
        SceneObject thing = template.Create();
        thing.IsGenerated = true;
        if (OverrideTrainTag)
        {
            thing.Tag = Object.Tag;
            foreach (SceneObject child in thing.Children)
            {
                child.Tag = Object.Tag;
                foreach (SceneObject part in child.Children) part.Tag = Object.Tag;
            }
        }

        var car = new TrainCar(thing, ahead);
        thing.MoveTo(TrainParent, keepWorldPose: true);
        _cars.Add(car);
        return car;
    }

    private static void AddSounds(TrainData data, SceneObject car, int number, bool hasWhistle)
    {
        if (number == 0 && hasWhistle) data.AddAudioSourceToCar(car, 0, isLooping: false, is3dSound: true);
        if (number % 3 == 0) data.AddAudioSourceToCar(car, 1, isLooping: true, is3dSound: true);
    }

    /// <summary>Lays cargo onto a vehicle that still stands as its template has it.</summary>
    private void Load(TrainCar car, CargoParameters load)
    {
        if (load.Type == CargoParameters.Cargo.Sack) D.LogError("SACKS COMING SOON", this);
        if (load.Type != CargoParameters.Cargo.Prefab) return;
        if (load.Prefab is null)
        {
            D.LogError("There is no cargo to load.", this);
            return;
        }

        SceneObject cargo = load.Prefab.Instantiate(car.Object);
        Vector3 place = load.Offset;
        if (car.Object.GetInChildren<Collider>() is { WorldBounds: { IsEmpty: false } bounds })
            place += new Vector3(0f, bounds.Size.Y + TrainData.Measure(cargo).Y / 2f, -car.Length / 2f);
        cargo.Transform.SetLocalPose(place, Quaternion.Identity);
    }

    private void Run(float seconds)
    {
        if (_cars.Count == 0 || IsWaiting) return;
        _state.Speed = _state.IsBraking
            ? Numbers.MoveTowards(_state.Speed, 0f, _train.BrakingAccelerationMS2 * seconds)
            : Numbers.MoveTowards(_state.Speed, _train.MaxSpeedKMH / 3.6f, _train.AccelerationMS2 * seconds);
        bool isMoving = _state.Speed > SmallestSpeed;
        if (isMoving) Advance(_state.Speed * seconds);
        foreach (TrainCar car in _cars)
        {
            (Vector3 place, Quaternion turn) = GetPose(car);
            car.MoveTo(place, turn, IsShown(car));
        }

        if (isMoving && _train.StopTheTrain && Vector3.Distance(GetPoint(_state.Place), _line!.End) < _train.BrakingDistance) _state.IsBraking = true;
    }

    private void Advance(float metres)
    {
        _state.Place += metres / _line!.Length;

        // In its later rounds it counts the second one again, for large numbers are coarse.
        if (_train.IsLooping && _state.Place >= 3f) _state.Place -= 1f;
    }

    /// <summary>The track outlives the run, but the next one begins with a new train. Where it is switched off, that one comes when it is needed.</summary>
    private void OnDataReset()
    {
        _state = _checkpoint = default;
        if (_cars.Count == 0 || !IsRunning || TrainData is not { } data) return;
        DestroyTrain();
        CreateTrain(data, isFirst: false);
    }

    private void OnCheckpointReached() => _checkpoint = _state;

    private void OnCheckpoint()
    {
        _state = _checkpoint;
        PutCars();
    }

    private void PutCars()
    {
        foreach (TrainCar car in _cars)
        {
            (Vector3 place, Quaternion turn) = GetPose(car);
            car.Put(place, turn, IsShown(car));
        }
    }

    /// <summary>Those that have no room behind the start come out of there one after the other.</summary>
    private bool IsShown(TrainCar car) => GetShare(car.Ahead) >= HiddenShare;

    /// <summary>Where on the track something is that lies so many metres behind the front of the train.</summary>
    private float GetShare(float metresBehind) => _state.Place - metresBehind / _line!.Length;

    private Vector3 GetPoint(float share, bool dontLoop = false) => _line!.GetPoint(share, _train.IsLooping, dontLoop);

    /// <summary>Its front and its rear are on the track.</summary>
    private (Vector3 Place, Quaternion Turn) GetPose(TrainCar car)
    {
        float front = GetShare(car.Ahead), rear = GetShare(car.Ahead + car.Length);
        Vector3 place = GetPoint(front);

        // On a track that doesn't end where it began, vehicles leave over its end although their front has begun anew.
        bool isApart = _train.IsLooping && !_line!.IsClosed && MathF.Floor(front) != MathF.Floor(rear);
        Vector3 direction = (isApart ? GetPoint(front, dontLoop: true) : place) - GetPoint(rear);
        return (place, Rotations.Look(direction.ApproximatelyEquals(Vector3.Zero, 0.001f) ? _line!.StartDirection : direction));
    }
}
