using System.Text;
using Korvalo.Engine.Content.Writing;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.Storage;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content;

/// <summary>
/// Writes objects and data back to content files, for tools that bake values into them. Only what differs from defaults
/// and templates is written. In a file that exists already, everything stays where it stood, notes included.
/// </summary>
public sealed class ContentWriter(AssetStore assets)
{
    /// <summary>Writes a scene. Objects that were made while the game ran are left out.</summary>
    public void WriteScene(string path, Scene scene) => WriteScene(path, scene.Roots);

    /// <summary>Writes a scene of objects that need not have joined one.</summary>
    public void WriteScene(string path, IEnumerable<SceneObject> roots)
    {
        var writer = new ObjectWriter(new ValueWriter(assets, path));
        Write(path, new JObject { ["objects"] = new JArray(roots.Where(static root => !root.IsGenerated).Select(writer.Write)) });
    }

    /// <summary>Writes the fields of one component into the file of its scene. Nothing else in the file changes.</summary>
    /// <returns>False if the file says nothing of the component: then it comes from a template, or from code.</returns>
    public bool WriteComponent(string path, Component component)
    {
        SceneObject? model = component.Object.Template?.Model;
        Component? usual = model?.Components.FirstOrDefault(each => each.Key == component.Key);
        return Exchange(path, text => text.Find(component), () => new ValueWriter(assets, path).WriteMembers(component, usual, component.Object, model));
    }

    /// <summary>Writes an object and all that is below it into the file of its scene. Nothing else in the file changes.</summary>
    /// <returns>False if the file says nothing of the object: then it comes from a template, or from code.</returns>
    public bool WriteObject(string path, SceneObject thing) =>
        Exchange(path, text => text.Find(thing), () => new ObjectWriter(new ValueWriter(assets, path)).Write(thing));

    public void WriteTemplate(string path, SceneObject root) => Write(path, new ObjectWriter(new ValueWriter(assets, path)).Write(root));

    public void WriteData(string path, DataAsset asset) =>
        Write(path, new JObject { [asset.GetType().Name] = new ValueWriter(assets, path).WriteMembers(asset, null) });

    private bool Exchange(string path, Func<SceneText, JObject?> find, Func<JObject> write)
    {
        string file = assets.GetFullPath(path);
        var text = new SceneText(assets, File.ReadAllText(file));
        if (find(text) is not { } old) return false;
        SafeFile.Write(file, Encoding.UTF8.GetBytes(text.Exchange(old, JsonMerge.Merge(old, write()))));
        return true;
    }

    private void Write(string path, JObject json)
    {
        string file = assets.GetFullPath(path);
        JToken merged = File.Exists(file) ? JsonMerge.Merge(JObject.Parse(File.ReadAllText(file)), json) : json;
        SafeFile.Write(file, Encoding.UTF8.GetBytes(JsonLayout.Write(merged)));
    }
}
