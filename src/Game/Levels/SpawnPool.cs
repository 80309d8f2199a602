/*
 * Keeps a stack of inactive copies for each template, in one component of the lasting scene that
 * Of finds or makes. Take hands out an idle copy, or a new one if none is left, and GiveBack
 * switches it off and stacks it again. Prepare fills a stack beforehand.
 */
using Korvalo.Engine;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels;

/// <summary>Copies of templates that levels switch on and off, kept for the next who needs one. It outlives the levels.</summary>
internal sealed class SpawnPool : Component
{
    private readonly Dictionary<Template, Stack<SceneObject>> _idle = [];

    public static SpawnPool Of(World world)
    {
        if (world.Scenes.Lasting.Get<SpawnPool>(includeInactive: true) is { } present) return present;
        var pool = new SpawnPool();
        world.Scenes.Lasting.Add(new SceneObject("[InstantiateOnEnable Pool]") { Components = { pool } });
        return pool;
    }

    /// <summary>
    /// The copy comes switched off; switching it on is left to the caller.
    /// </summary>
    public SceneObject Take(Template template)
    {
        Stack<SceneObject> idle = IdleOf(template);
        // Copies can die while they lie idle, so dead ones are dropped until a live one turns up.
        while (idle.TryPop(out SceneObject? copy))
        {
            if (copy.IsAlive()) return copy;
        }

        return Create(template);
    }

    /// <summary>
    /// The template must be the one the copy was taken for, as it alone picks the stack.
    /// </summary>
    public void GiveBack(Template template, SceneObject copy)
    {
        if (!copy.IsAlive()) return;
        copy.IsActiveItself = false;
        IdleOf(template).Push(copy);
    }

    /// <summary>Makes copies until so many are idle.</summary>
    public void Prepare(Template template, int count)
    {
        // With 1 idle and a count of 3, two are made; a fuller stack isn't cut down.
        Stack<SceneObject> idle = IdleOf(template);
        while (idle.TryPeek(out SceneObject? copy) && !copy.IsAlive()) idle.Pop();
        while (idle.Count < count) idle.Push(Create(template));
    }

    private Stack<SceneObject> IdleOf(Template template)
    {
        if (!_idle.TryGetValue(template, out Stack<SceneObject>? idle)) _idle[template] = idle = [];
        return idle;
    }

    private SceneObject Create(Template template) => template.Instantiate(Object, isActive: false);
}
