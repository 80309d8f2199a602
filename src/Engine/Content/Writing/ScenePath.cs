using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Content.Writing;

/// <summary>Finds the way from one object of a file to another, as references state it.</summary>
internal static class ScenePath
{
    /// <summary>None if one of them does not stand in the file.</summary>
    public static string? Find(SceneObject from, SceneObject to)
    {
        if (IsLeftOut(from) || IsLeftOut(to)) return null;
        if (from == to) return ".";

        var up = new List<string>();
        for (SceneObject? at = from; at is not null; at = at.Parent, up.Add(".."))
        {
            if (to.IsWithin(at)) return string.Join('/', up.Concat(Descend(at, to)));
        }

        return from.Scene is not null && from.Scene == to.Scene ? "/" + string.Join('/', Descend(null, to)) : null;
    }

    private static bool IsLeftOut(SceneObject thing)
    {
        for (SceneObject? at = thing; at is not null; at = at.Parent)
        {
            if (at.IsGenerated) return true;
        }

        return false;
    }

    private static IEnumerable<string> Descend(SceneObject? top, SceneObject to)
    {
        var steps = new Stack<string>();
        for (SceneObject? at = to; at is not null && at != top; at = at.Parent) steps.Push(GetStep(at));
        return steps;
    }

    /// <summary>The name alone if it is enough, else with its number among those of the name or among all.</summary>
    public static string GetStep(SceneObject thing)
    {
        IEnumerable<SceneObject> siblings = thing.Parent?.Children ?? thing.Scene?.Roots ?? (IEnumerable<SceneObject>)[thing];
        bool canBeNamed = thing.Name.Length > 0 && thing.Name.IndexOfAny(['/', ':', ']']) < 0 && thing.Name is not ("." or "..");
        IEnumerable<SceneObject> before = siblings.TakeWhile(each => each != thing).Where(static each => !each.IsGenerated);
        int number = before.Count(each => !canBeNamed || each.Name == thing.Name) + 1;
        return canBeNamed && number == 1 ? thing.Name : $"{(canBeNamed ? thing.Name : "")}[{number}]";
    }
}
