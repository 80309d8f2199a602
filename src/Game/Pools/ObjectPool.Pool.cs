using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Pools;

public partial class ObjectPool
{
    /// <summary>
    /// Objects of one kind that take turns. There are more of them only while they are needed in quick succession.
    /// </summary>
    public sealed class Pool
    {
        /// <summary>Seconds of game time: who is needed again so soon is not done with the last time yet.</summary>
        private const double BurstTime = 1d;

        /// <summary>Smaller changes of size can't be seen.</summary>
        private const float LeastScaling = 0.001f;

        /// <summary>What those stand under that are not lent out.</summary>
        internal readonly SceneObject poolParent;

        private readonly ObjectPool _owner;
        private readonly Template _prefab;
        private readonly List<SceneObject> _list = [];
        private int _size;
        private double _lastTimeUsed = double.NegativeInfinity;
        private int _currentIndex;

        /// <param name="template">Without one there is nothing to see.</param>
        /// <param name="size">The most that there will be.</param>
        /// <param name="prewarm">How many there are from the start: one at least.</param>
        public Pool(ObjectPool owner, Template? template, string name, int size, int prewarm = 1)
        {
            _owner = owner;
            _prefab = template ?? new Template("nothing", static () => new SceneObject("nothing"));
            _size = size;
            poolParent = new SceneObject(name.Length > 0 ? name : "Pool") { IsGenerated = true, Parent = owner.Object };
            for (int i = 0; i < Math.Max(prewarm, 1); i++) _list.Add(Create());
        }

        public void SetSize(int size) => _size = size;

        /// <summary>Shows the next one at a place, whatever size it had the last time. A scale of 1 is the template's own.</summary>
        public SceneObject SetObject(Vector3 position, float scale)
        {
            SceneObject next = GetObject();
            next.IsActiveItself = false;
            next.Transform.Position = position;
            next.Transform.LocalScale = MathF.Abs(scale - 1f) >= LeastScaling ? new Vector3(scale) : _prefab.Model.Transform.LocalScale;
            next.IsActiveItself = true;
            return next;
        }

        public SceneObject GetObject()
        {
            Grow();
            return Advance();
        }

        public SceneObject GetObject(int index) => _list[index];

        /// <summary>The next one that nobody has borrowed.</summary>
        public SceneObject GetObjectCheckParent()
        {
            Grow();
            SceneObject next = Advance();
            if (next.IsDestroyed) return _list[_currentIndex] = Create();
            if (next.Parent == poolParent) return next;

            _size++;
            next = Create();
            _list.Insert(_currentIndex, next);
            return next;
        }

        /// <summary>The next one, which is switched off after so many seconds of game time.</summary>
        public SceneObject GetObjectAndDisableAfterTime(float time)
        {
            SceneObject next = Advance();
            _owner.StartRoutine(DisableObjectAfterTime(time, next));
            return next;
        }

        private void Grow()
        {
            if (_list.Count >= _size) return;
            double now = _owner.World.Clock.Time;
            if (now - _lastTimeUsed < BurstTime) _list.Add(Create());
            _lastTimeUsed = now;
        }

        private SceneObject Advance()
        {
            _currentIndex = (_currentIndex + 1) % _list.Count;
            return _list[_currentIndex];
        }

        private SceneObject Create() => _prefab.Instantiate(poolParent, isActive: false);
    }
}
