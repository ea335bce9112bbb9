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
    public void Auto_created_singletons_exist_on_first_access()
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
    public void Other_singletons_must_be_created_explicitly()
    {
        Assert.False(Asked.Instance);
        Assert.Same(Asked.CreateInstance(), Asked.Instance);
        Asked.DestroyInstance();
        Assert.False(Asked.HasInstance);
    }
}
