/*
 * Checks that repeated work allocates no managed memory, by comparing the allocation counter of
 * the current thread before and after it. Each test first runs similar work unmeasured, so that
 * one-time costs such as compilation and the filling of caches stay out of the result. Allocations
 * on other threads are not counted.
 */
using System.Collections;

namespace Skirmish.Engine.Tests;

public class AllocationTests : SceneTest
{
    /// <summary>
    /// Keeps several mechanisms busy at once: update callbacks, a routine, a repeating delay and a
    /// node that moves, so that an allocation in one of them shows up 500 times per frame.
    /// </summary>
    private sealed class Busy : Component
    {
        public int Updates;

        protected override void OnStart() => StartRoutine(Turn());
        protected override void OnUpdate() => SceneNode.LocalPosition += Vector3.UnitX;
        protected override void OnLateUpdate() => Updates++;

        private IEnumerator Turn()
        {
            while (true)
            {
                _ = SceneNode.ToWorld;
                yield return null;
            }
        }

        public void Tick() => Updates++;
    }

    [Fact]
    public void A_frame_allocates_nothing()
    {
        var root = new SceneNode("root");
        for (var i = 0; i < 500; i++)
        {
            var busy = new SceneNode("busy", root).Add<Busy>();
            // The conversion of Tick to a delegate allocates, which is harmless here because it
            // happens before the measurement.
            busy.Delay(busy.Tick, 0, 0.1f);
            busy.SceneNode.TurnTo(90, 1000);
        }
        Frames(10);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_screen_with_a_pointer_on_it_allocates_nothing()
    {
        Showcase.Open<Controls>();
        // Ignore warnings about styles for components of other projects.
        Troubles.Take();
        Pointers.Move(new(200, 200));
        Frames(10);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Scaling_an_outlined_text_does_not_render_its_glyphs_again()
    {
        Display.Open("Test", 320, 180, offscreen: true);
        new SceneNode("Camera").Add<Camera>();
        var text = new SceneNode("Text").Add<TextRenderer>();
        (text.Text, text.Size, text.Outline) = ("Good night", 1, 0.1f);
        Frames(10);
        // Warms up the same path that is measured next. From a scale of 1, steps of 1% pass 1.1
        // after 10 frames and 1.4 after 34, so the measurement covers about 24 frames.
        Grow(to: 1.1f);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Grow(to: 1.4f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Grow(float to)
        {
            while (text.SceneNode.LocalScale.X < to)
            {
                text.SceneNode.LocalScale *= 1.01f;
                Frames(1);
            }
        }
    }

    [Fact]
    public void Changing_animations_allocates_nothing()
    {
        var node = new SceneNode("Model");
        // The node stays inactive until the component has its skeleton data, so it is not
        // activated without them.
        node.SetActive(false);
        var model = node.Add<SkeletonAnimation>();
        model.skeletonDataAsset = AssetStore.Load<SkeletonDataAsset>("hero");
        node.SetActive(true);
        PlayAnimations(times: 5);

        var before = GC.GetAllocatedBytesForCurrentThread();
        PlayAnimations(times: 20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void PlayAnimations(int times)
        {
            for (var i = 0; i < times; i++)
            {
                // Replaces the animation on track 0 and queues another behind it, so the measured
                // 20 rounds cover both ways of changing an animation.
                model.state!.Set(0, "run_down", loop: true);
                model.state.Add(0, "idle_down", loop: true, delay: 0.05f);
                Frames(6);
            }
        }
    }
}
