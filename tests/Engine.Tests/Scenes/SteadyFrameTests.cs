/*
 * Checks that a world with busy components runs its frames without allocating. Twenty workers
 * under one parent start routines, move, search their parents and look each other up in every
 * phase of the frame, and Steady measures rows of such frames.
 */
using System.Collections;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Scenes;

public sealed class SteadyFrameTests
{
    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        using var world = new World(isStepped: true);
        Scene scene = world.Scenes.Create("test");
        SceneObject parent = scene.Add(new SceneObject("parent"));
        for (int i = 0; i < 20; i++) parent.Children.Add(new SceneObject("worker") { Components = { new Worker() } });
        // A handler that does nothing makes the event's call part of what is measured.
        world.BeforeFrameCalls += static () => { };
        Steady.AllocatesNothing(() => world.RunFrame(1f / 60f));
    }

    private sealed class Worker : Component
    {
        protected internal override void OnStart() => StartRoutine(Work());

        protected internal override void OnPhysicsStep() => Transform.LocalPosition += Transform.Forward;

        protected internal override void OnFrame() => _ = Object.GetInParents<Worker>()!.Transform.Position;

        protected internal override void OnLateFrame() => _ = World.Scenes.Get<Worker>();

        private static IEnumerator Work()
        {
            // One wait serves every round of the loop, as a new one each time could count as an
            // allocation.
            var wait = Wait.GameSeconds(0.05);
            while (true)
            {
                yield return wait;
                yield return null;
                yield return Wait.EndOfFrame;
            }
        }
    }
}
