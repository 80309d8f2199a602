using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Scatter;

public sealed partial class PrefabScatter
{
    /// <summary>
    /// Puts things down a few at a time, so that loading never holds its breath. All numbers that are drawn meanwhile depend on the seed alone, and
    /// nobody else's do.
    /// </summary>
    private sealed class ScatterWork(PrefabScatter owner, IEnumerator<bool> steps, int seed) : IDeferredMeshBuilder, IMortal
    {
        private const int StepsAtATime = 24;

        private ulong _random = new RandomSource(seed).State;

        public MeshBuildPhase Phase => owner.Phase;

        public bool IsBuilt { get; private set; }

        /// <summary>It falls away when its owner is switched off or begins anew.</summary>
        public bool IsDestroyed => owner._work != this;

        public override string ToString() => owner.ToString();

        public void Build()
        {
            RandomSource random = RandomSource.Shared;
            ulong outside = random.State;
            random.State = _random;
            try
            {
                int left = MeshBuildQueue.IsBuilding ? StepsAtATime : int.MaxValue;
                while (left-- > 0 && !IsBuilt) IsBuilt = !steps.MoveNext();
            }
            finally
            {
                _random = random.State;
                random.State = outside;
            }

            if (IsBuilt) owner.IsBuilt = true;
            else MeshBuildQueue.Enqueue(this);
        }
    }
}
