using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Screens.Framework.Tweens;

public sealed partial class TweenAnimator
{
    /// <summary>Movements that start together, each with its own delay.</summary>
    public sealed class Sequence
    {
        /// <summary>Plays whenever the animator is switched on.</summary>
        public bool playOnEnable;

        public Type type;

        /// <summary>The name of a custom one.</summary>
        public string customType = "";

        public List<TweenAnimationStep> steps = [];

        /// <summary>What follows it.</summary>
        public Type playOnComplete;

        public string playOnCompleteCustomType = "";

        /// <summary>Answers the movements that it has started. On each target only the first jumps to its start.</summary>
        public List<TweenAnimationBase> Play()
        {
            var started = new List<TweenAnimationBase>(steps.Count);
            var met = new HashSet<SceneObject>();
            foreach (TweenAnimationStep step in steps)
            {
                if (step.GetTweenAnimationBase() is not { } tween) continue;
                tween.Play(met.Add(step.target!));
                started.Add(tween);
            }

            return started;
        }

        /// <summary>Seconds until the last one ends.</summary>
        public float GetDuration() => steps.Count == 0 ? 0f : MathF.Max(0f, steps.Max(static step => step.data.Length));
    }
}
