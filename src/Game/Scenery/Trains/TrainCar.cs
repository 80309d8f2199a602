using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Platforms;

namespace Korvalo.Game.Scenery.Trains;

/// <summary>A vehicle of a train. It carries what stands on it.</summary>
internal sealed class TrainCar
{
    private readonly SceneObject _thing;
    private readonly RigidBody _body;

    /// <param name="thing">Stands as its template has it.</param>
    /// <param name="ahead">Metres of the train before it.</param>
    public TrainCar(SceneObject thing, float ahead)
    {
        _thing = thing;
        Ahead = ahead;
        Length = TrainData.Measure(thing).Z;
        if (thing.Get<RigidBody>() is null) thing.Components.Add(BodyDriver.CreateBody());
        _body = thing.Get<RigidBody>()!;
        _body.IsKinematic = true;
        _body.CentreOfMass = Vector3.Zero;
    }

    public float Ahead { get; }

    public float Length { get; }

    public SceneObject Object => _thing;

    /// <summary>Lets it arrive at a place at the end of the coming physics step, or puts it there if it was not to be seen.</summary>
    public void MoveTo(Vector3 place, Quaternion turn, bool isShown)
    {
        if (isShown && _thing.IsActiveItself) BodyDriver.Drive(_body, place, turn);
        else Put(place, turn, isShown);
    }

    public void Put(Vector3 place, Quaternion turn, bool isShown)
    {
        BodyDriver.Put(_body, place, turn);
        _thing.IsActiveItself = isShown;
    }
}
