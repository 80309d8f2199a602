/*
 * Turns texts of the form name=value into changed numbers on a bike. Create makes a bike from the
 * shared template and passes it to Apply, which also takes bikes made elsewhere. Apply chooses the
 * target by the first word of the name, and Set follows the rest of the path by reflection. Tweaks
 * are applied in the order of the list, so the later of two for the same member wins.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Forge.Rides;

/// <summary>
/// Changes single numbers of a bike, for tuning: "PhysicsHAX.AntiWheelieTorque=900" of the bike, "Wheels.Spring=8000" of both wheels,
/// "Body.LinearDrag=0.5" or "Body.CentreOfMass.Y=0.05" of its body.
/// </summary>
public sealed class BikeTweaks(IReadOnlyList<string> tweaks)
{
    public static readonly BikeTweaks None = new([]);

    /// <summary>What all bikes share, without looks. Read once, since many rides begin at the same time.</summary>
    private static readonly Lazy<Template> Plain = new(static () =>
    {
        var template = new AssetStore().Load<Template>("templates/bike.json");
        // Read here so that the first access to the model happens inside the Lazy, on one thread,
        // while other rides wait for it.
        _ = template.Model;
        return template;
    });

    public SceneObject Create() => Apply(Plain.Value.Create());

    /// <summary>Changes a bike that has not woken yet.</summary>
    public SceneObject Apply(SceneObject thing)
    {
        BikeController bike = thing.GetInChildren<BikeController>(includeInactive: true)!;
        foreach (string tweak in tweaks)
        {
            string[] parts = tweak.Split('=');
            if (parts.Length != 2) throw new ArgumentException($"'{tweak}' is not of the form name=value.");
            float value = float.Parse(parts[1], CultureInfo.InvariantCulture);
            string[] path = parts[0].Split('.');

            // "Body" and "Wheels" only name the target, so their path goes on at index 1. In other
            // names the first word is already a member of the controller, hence index 0.
            if (path[0] == "Body") Set(bike.Object.Get<RigidBody>()!, path, 1, value);
            else if (path[0] == "Wheels") Array.ForEach(bike.Wheels, wheel => Set(wheel, path, 1, value));
            else Set(bike, path, 0, value);
        }

        return thing;
    }

    /// <summary>
    /// Walks one name of the path per call and returns the target, so that the caller can write a
    /// changed struct back.
    /// </summary>
    private static object Set(object target, string[] path, int index, float value)
    {
        Type type = target.GetType();
        // Finds public members only, with exact case, and fields before properties.
        MemberInfo member = type.GetField(path[index]) ?? (MemberInfo?)type.GetProperty(path[index])
            ?? throw new ArgumentException($"{type.Name} has no '{path[index]}'.");
        Type kind = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
        // Convert.ChangeType cannot convert to a nullable type, so the type inside is used.
        kind = Nullable.GetUnderlyingType(kind) ?? kind;

        bool isLast = index == path.Length - 1;
        object changed = isLast
            ? Convert.ChangeType(value, kind, CultureInfo.InvariantCulture)
            : Set(Get(member, target) ?? default(Vector3), path, index + 1, value);
        // A struct is read as a boxed copy, so it has to be put back. For
        // Body.CentreOfMass.Y=0.05, the vector is fetched, its Y set in the copy, and the whole
        // vector written to the body, which keeps X and Z. An object of a class is changed in
        // place and needs no writing back. A member without a value starts as a zero vector.
        if (isLast || kind.IsValueType) Put(member, target, changed);
        return target;
    }

    private static object? Get(MemberInfo member, object target) =>
        member is FieldInfo field ? field.GetValue(target) : ((PropertyInfo)member).GetValue(target);

    private static void Put(MemberInfo member, object target, object value)
    {
        if (member is FieldInfo field) field.SetValue(target, value);
        else ((PropertyInfo)member).SetValue(target, value);
    }
}
