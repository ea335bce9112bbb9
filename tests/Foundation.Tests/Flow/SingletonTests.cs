namespace Skirmish.Foundation.Tests;

public class SingletonTests
{
    private abstract class Counted<T> : Singleton<T> where T : Counted<T>, new()
    {
        public static int Living;
        public override void Initialize() => Living++;
        public override void Uninitialize() => Living--;
    }

    [AutoCreateSingleton]
    private sealed class Made : Counted<Made>;

    private sealed class Asked : Counted<Asked>;

    [Fact]
    public void One_that_makes_itself_is_there_when_asked_for()
    {
        Assert.False(Made.HasInstance);
        var first = Made.Instance;
        Assert.Same(first, Made.CreateInstance());
        Assert.Equal(1, Made.Living);

        Made.DestroyInstance();
        Assert.Equal(0, Made.Living);
        Assert.NotSame(first, Made.Instance);
        Made.DestroyInstance();
    }

    [Fact]
    public void Any_other_waits_for_its_creation()
    {
        Assert.False(Asked.Instance);
        Assert.Same(Asked.CreateInstance(), Asked.Instance);
        Asked.DestroyInstance();
        Assert.False(Asked.HasInstance);
    }
}
