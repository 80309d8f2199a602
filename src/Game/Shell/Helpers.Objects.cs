using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell;

public static partial class Helpers
{
    /// <summary>The same elements in a new array; none stays none.</summary>
    public static T[]? CopyArray<T>(T[]? array) => array is null ? null : [.. array];

    /// <summary>
    /// Destroys an object, component, mesh or texture: at the end of the frame while the game is played, at once in tools.
    /// A transform stands for its object. What is missing, destroyed already or only takes memory needs nothing.
    /// </summary>
    public static void Destroy(object? thing)
    {
        if (thing is Transform transform) thing = transform.Object;
        if (GameWorld.IsPlaying)
        {
            DestroyDeferred(thing);
            return;
        }

        if (thing is SceneObject sceneObject) sceneObject.DestroyNow();
        else if (thing is Component component) component.DestroyNow();
        else DestroyDeferred(thing);
    }

    /// <summary>Destroys an object, component, mesh or texture at the end of the frame. What is missing, destroyed already or only takes memory needs nothing.</summary>
    public static void DestroyDeferred(object? thing)
    {
        if (!thing.IsAlive()) return;
        switch (thing)
        {
            case SceneObject sceneObject:
                sceneObject.Destroy();
                break;
            case Component component:
                component.Destroy();
                break;
            case Mesh mesh:
                mesh.Destroy();
                break;
            case Texture texture:
                texture.Destroy();
                break;
        }
    }

    /// <summary>Makes an object from a template below another one.</summary>
    public static SceneObject Instantiate(Template template, SceneObject parent) => template.Instantiate(parent);

    /// <summary>Puts an object and everything below it on a layer, what is switched off included.</summary>
    public static void SetLayerAllChildren(SceneObject root, int layer) => root.SetLayerOfAll(layer);

    /// <summary>Makes all corners of a mesh black and clear.</summary>
    public static void ClearMeshVertexColors(Mesh? mesh)
    {
        if (!mesh.IsAlive()) return;
        mesh.Colours.Clear();
        for (int i = 0; i < mesh.Vertices.Count; i++) mesh.Colours.Add(Vector4.Zero);
        mesh.Apply();
    }
}
