using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Bikes;

/// <summary>Drives a bike. It sits on the bike's own object, above all its parts.</summary>
public partial class BikeController : Component
{
    /// <summary>The body of the bike, without wheels and rider.</summary>
    [NotStored]
    public RigidBody? _rigidbody;
}
