/*
 * Covers the shared helpers: text for players, parsing, chance, stepwise movement, destruction,
 * bike lookup, scale animations, name masking, and the turning and scaling of objects. Many checks
 * are plain calls with known answers. Those that touch scene objects run frames in a TestGame,
 * because destruction and animations take effect as frames pass.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Shell;

public sealed class HelpersTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void NumbersAreWrittenAsPlayersReadThem()
    {
        // Times stay in seconds beyond a minute, with two decimals unless told otherwise.
        Assert.Equal(["65.43", "65", "65.4321"], [Helpers.FormatRaceTime(65.4321f), Helpers.FormatRaceTime(65.4321f, 0), Helpers.FormatRaceTime(65.4321f, 4)]);
        // Numbers below 1 get no ending, and 11 to 13 take "th" in higher hundreds too, unlike 21
        // or 101.
        string[] placements = ["-1", "0", "1st", "2nd", "3rd", "4th", "11th", "12th", "13th", "21st", "22nd", "101st", "111th", "112th"];
        Assert.Equal(placements, new[] { -1, 0, 1, 2, 3, 4, 11, 12, 13, 21, 22, 101, 111, 112 }.Select(Helpers.FormatPlacement));
        // A gain puts the amount before the icon, a price puts the icon first.
        Assert.Equal("+25 <sprite name=Gem>", Helpers.GetGainString(Currency.Gems, 25));
        Assert.Equal("<sprite name=Blueprint> 300", Helpers.GetPriceString(Currency.BikeParts, 300));
        Assert.Throws<NotImplementedException>(static () => Helpers.GetIconName(Currency.None));
        Assert.Equal(1f, Helpers.GetGameVersion());
    }

    /// <summary>
    /// Two parts are shown unless more are asked for. Without days the list starts at hours, so
    /// asking for four gives just three.
    /// </summary>
    [Theory]
    [InlineData(1, "1d 2h", "1d 2h 3m", "1d 2h 3m 4s")]
    [InlineData(0, "2h 3m", "2h 3m 4s", "2h 3m 4s")]
    public void TimeLeftIsToldInTheLargestParts(int days, string two, string three, string four)
    {
        var span = new TimeSpan(days, 2, 3, 4);
        Assert.Equal([two, three, four], [span.GetTimeRemaingString(), span.GetTimeRemaingString(3), span.GetTimeRemaingString(4)]);
        // Minutes are the largest part that is kept at zero, a zero in second place stays, and
        // negative time counts as none.
        Assert.Equal("0m 59s", TimeSpan.FromSeconds(59L).GetTimeRemaingString());
        Assert.Equal("1d 0h", new TimeSpan(1, 0, 5, 0).GetTimeRemaingString());
        Assert.Equal("0m 0s", TimeSpan.FromSeconds(-1L).GetTimeRemaingString());
    }

    [Fact]
    public void NumbersAndVersionsAreRead()
    {
        Assert.True(Helpers.TryParseFloat("1,5", out float number));
        Assert.Equal(1.5f, number);
        // A comma and a point together are refused, and the number is reset to 0 instead of
        // keeping the earlier 1.5.
        Assert.False(Helpers.TryParseFloat("1.000,5", out number));
        Assert.Equal(0f, number);

        // The result is 0 for equal, 1 if the first is newer and 2 if the second is. A missing
        // part counts as zero, and parts compare as numbers, so 10 beats 9.
        Assert.Equal([0, 1, 2], [Helpers.CompareVersions("1_2", "1_2_0"), Helpers.CompareVersions("1_10", "1_9"), Helpers.CompareVersions("2", "10")]);
        Assert.Throws<FormatException>(static () => Helpers.CompareVersions("1_x", "1_2"));
    }

    [Fact]
    public void ChanceKeepsItsLimits()
    {
        Assert.Equal(["", ""], [Helpers.GetRandomString(0), Helpers.GetRandomString(-3)]);
        Assert.Matches("^[A-Za-z0-9]{8}$", Helpers.GetRandomString(8));
        Assert.Equal(1f, Helpers.RandomUnitVectorY0.Length(), 1e-5f);

        int[] shuffled = Enumerable.Range(0, 100).ToArray().Shuffle();
        Assert.Equal(Enumerable.Range(0, 100), shuffled.Order());
        // Exactly one neighbouring pair descends, so the result is two ascending runs laid end to
        // end.
        Assert.Equal(1, shuffled.Zip(shuffled.Skip(1)).Count(static pair => pair.First > pair.Second));

        // A missing list gives the default value and one logged error, not an exception.
        Assert.Equal(0, ((List<int>?)null).GetRandomElement());
        Assert.StartsWith("[ExtensionMehtods] hei!", Assert.Single(_game.Errors), StringComparison.Ordinal);
    }

    [Fact]
    public void NumbersAndTurnsGoTowardsTheirTarget()
    {
        // A step stops at the target and does not pass it. A negative step leads away from it.
        Assert.Equal([2.5f, 3f, 1f], [2f.MoveTowards(2.5f, 1f), 2f.MoveTowards(5f, 1f), 2f.MoveTowards(5f, -1f)]);
        // Halves go to the even neighbour: 0.5 to 0, and both 1.5 and 2.5 to 2.
        Assert.Equal(new Vector3(0f, 2f, 2f), new Vector3(0.5f, 1.5f, 2.5f).Round(0));
        // 1.25 is an exact half and goes to 1.2. As a float 2.35 lies slightly below the half, so
        // it becomes 2.3.
        Assert.Equal(new Vector3(1.2f, 2.3f, 0.5f), new Vector3(1.25f, 2.35f, 0.5f).Round(1));

        Quaternion turned = Quaternion.Identity.MoveTowards(Rotations.FromEuler(new Vector3(0f, 90f, 0f)), 30f);
        Assert.True(turned.ApproximatelyEquals(Rotations.FromEuler(new Vector3(0f, 30f, 0f)), 0.01f));
        Assert.False(1f.ApproximatelyEquals(1.001f));
        Assert.True(1f.ApproximatelyEquals(1.0005f));
    }

    [Fact]
    public void OnlyWhatIsMeantIsDestroyed()
    {
        // This component spares its object when the parent clears its children.
        var marked = new SceneObject("marked") { Components = { new DontDestroyChildren() } };
        var kept = new SceneObject("kept");
        var component = new DontDestroyChildren();
        kept.Components.Add(component);
        SceneObject parent = _game.Scene.Add(new SceneObject("parent") { Children = { new SceneObject(), marked, new SceneObject() } });
        _game.Scene.Add(kept);

        parent.DestroyAllChildren();
        Helpers.Destroy(component);
        // Destruction waits for the next frame, so the children are still counted and the
        // component is still alive here.
        Assert.Equal((3, false), (parent.Children.Count, component.IsDestroyed));
        _game.RunFrames();
        Assert.Equal([marked], parent.Children);
        Assert.Equal((true, false), (component.IsDestroyed, kept.IsDestroyed));

        // The marker does not protect against a direct call, which destroys the transform's whole
        // object. The next call must accept a component that is already destroyed.
        marked.Transform.DestroySmart();
        component.DestroySmart();
        _game.RunFrames();
        Assert.True(marked.IsDestroyed);
    }

    [Fact]
    public void ABikeIsKnownByAnyOfItsParts()
    {
        SceneObject bike = _game.World.Assets.Load<Template>("templates/bike.json").Instantiate(_game.Scene).FindChild("body")!;
        Collider wall = _game.Add(new BoxCollider());
        Collider frame = bike.FindChild("frame")!.Get<Collider>()!;
        Collider head = bike.FindChild("head")!.Get<Collider>()!;
        _game.RunFrames();

        Assert.Equal([true, true, false], new[] { frame, head, wall }.Select(Helpers.IsBike));
        // The head belongs to the bike but does not count as its body.
        Assert.Equal([true, false, false], new[] { frame, head, wall }.Select(Helpers.IsBikeBody));
        Assert.True(wall.IsPointInside(new Vector3(0.2f)));
        Assert.False(wall.IsPointInside(new Vector3(2f)));
    }

    [Fact]
    public void AnimationsReplaceEachOtherAndEndWithTheirTarget()
    {
        SceneObject thing = _game.Scene.Add(new SceneObject());
        int first = Helpers.AnimateTransformScale(thing.Transform, 1f, 5f, 1f, null);
        // Passing the first animation's number ends it. Halfway from 1 to 1.2 the scale is 1.1,
        // which it would not be if both still ran.
        int second = Helpers.AnimateTransformScale(thing.Transform, 1f, 1.2f, 1f, first);
        _game.RunSeconds(0.5f);
        Assert.Equal(1.1f, thing.Transform.LocalScale.X, 1e-3f);
        Assert.False(_game.World.Tweens.IsRunning(first));

        // The curve rises from 1 to 3 in two seconds. Looped, three seconds land one second into
        // the second round, where the value is 2.
        int pulse = Helpers.AnimateCurveByEvaluate(thing.Transform, Curve.Linear(0f, 1f, 2f, 3f), second, loopForever: true);
        _game.RunSeconds(3f);
        Assert.Equal(2f, thing.Transform.LocalScale.X, 1e-3f);
        // An endless animation must end with its object, or it would go on writing to a destroyed
        // transform.
        thing.Destroy();
        _game.RunFrames(2);
        Assert.False(_game.World.Tweens.IsRunning(pulse));
    }

    /// <summary>
    /// A hit becomes a single star whatever its length. Digits used as letters and separators in
    /// between do not hide a word, while harmless names keep their spelling and signs.
    /// </summary>
    [Theory]
    [InlineData("shit", "*")]
    [InlineData("BigSh1tHead", "Big*Head")]
    [InlineData("s_h_i_t", "*")]
    [InlineData("Anna+Ben", "Anna+Ben")]
    [InlineData("Therapist", "Therapist")]
    public void OffensiveWordsAreMasked(string name, string shown) => Assert.Equal(shown, ProfanityFilter.GetProfanityFilteredName(name));

    /// <summary>
    /// The children turn about the root: z 1 becomes -1 and z 2 becomes -2. The grandchild is
    /// carried along by its parent and must not be turned a second time.
    /// </summary>
    [Fact]
    public void HalfATurnLeavesTheObjectItselfInPlace()
    {
        var child = new SceneObject("child") { Transform = { LocalPosition = new Vector3(0f, 1f, 1f) } };
        var grandchild = new SceneObject("grandchild") { Transform = { LocalPosition = new Vector3(0f, 0f, 1f) } };
        child.Children.Add(grandchild);
        SceneObject root = _game.Scene.Add(new SceneObject("root") { Transform = { LocalPosition = new Vector3(5f, 0f, 0f) }, Children = { child } });

        PrefabFlip.Flip180Y(root);

        Assert.Equal(new Vector3(5f, 0f, 0f), root.Transform.Position);
        Assert.Equal(Quaternion.Identity, root.Transform.Rotation);
        Assert.True(child.Transform.Position.ApproximatelyEquals(new Vector3(5f, 1f, -1f), 1e-4f));
        Assert.True(grandchild.Transform.Position.ApproximatelyEquals(new Vector3(5f, 1f, -2f), 1e-4f));
        Assert.True(child.Transform.Forward.ApproximatelyEquals(-Vector3.UnitZ, 1e-4f));
    }

    [Fact]
    public void JointsOfAGrownBodyHoldItAsTheyHeldTheSmallOne()
    {
        var joint = new ConfigurableJoint
        {
            LinearLimit = new JointLimit(1f, 0.5f),
            AngularXDrive = new JointDrive(100f, 10f) { MaximumForce = 3f },
            SlerpDrive = new JointDrive(100f, 10f) { UsesAcceleration = true },
            XDrive = new JointDrive(100f, 10f) { MaximumForce = 3f },
            BreakForce = 10f,
            BreakTorque = 10f,
        };
        // Zero is refused, and so is a factor whose square no longer fits a float. Both must fail
        // before anything is changed, as the values below are exactly those of a single doubling.
        Assert.Throws<ArgumentOutOfRangeException>(() => JointScaleUtility.ApplyOnce(joint, 0f));
        Assert.Throws<ArgumentOutOfRangeException>(() => JointScaleUtility.ApplyOnce(joint, 1e30f));

        JointScaleUtility.ApplyOnce(joint, 2f);
        Assert.Equal(new JointLimit(2f, 1f), joint.LinearLimit);
        // Lengths and forces grow with the factor, torques and angular springs with its square:
        // 100 becomes 400. Linear springs, and drives that work by acceleration, keep their
        // strength.
        Assert.Equal(new JointDrive(400f, 40f) { MaximumForce = 12f }, joint.AngularXDrive);
        Assert.Equal((100f, 100f, 6f), (joint.SlerpDrive.PositionSpring, joint.XDrive.PositionSpring, joint.XDrive.MaximumForce));
        Assert.Equal((20f, 40f), (joint.BreakForce, joint.BreakTorque));
    }
}
