/*
 * Guards against garbage created in every frame. Each test builds a scene, runs some frames so
 * that one-time allocations are over, and then compares the thread's allocation counter before and
 * after 60 more frames. The counter covers only the calling thread, so work on other threads isn't
 * measured.
 */
using System.Collections;

namespace Skirmish.Engine.Tests;

public class SteadyFrameTests : SceneTest
{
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
                // OnUpdate changes the position in each frame, so this read asks for the matrix of
                // a node that has just moved.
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
            busy.Delay(busy.Tick, 0, 0.1f);
            // With 1000 seconds the turn is still running while the allocations are measured.
            busy.SceneNode.TurnTo(90, 1000);
        }
        Frames(10);

        // Nothing between the two readings may allocate, not even the test itself, since the
        // expected difference is exactly 0.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_screen_with_a_pointer_on_it_allocates_nothing()
    {
        Showcase.Open<Controls>();
        Pointers.Move(new(200, 200));
        Frames(10);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
