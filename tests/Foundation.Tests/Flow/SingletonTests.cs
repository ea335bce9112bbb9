/*
 * Compares singletons that come into being on first access with those that need CreateInstance.
 * Both test types count their live instances through Initialize and Uninitialize.
 */
namespace Skirmish.Foundation.Tests;

public class SingletonTests
{
    private abstract class Counted<T> : Singleton<T> where T : Counted<T>, new()
    {
        /// <summary>
        /// A static field of a generic type exists once per type argument, so the two singletons do
        /// not share a count.
        /// </summary>
        public static int InstanceCount;
        public override void Initialize() => InstanceCount++;
        public override void Uninitialize() => InstanceCount--;
    }

    [AutoCreateSingleton]
    private sealed class AutoCreated : Counted<AutoCreated>;

    private sealed class ExplicitlyCreated : Counted<ExplicitlyCreated>;

    [Fact]
    public void Auto_created_singletons_exist_on_first_access()
    {
        // Must come before Instance is read, because that read creates the object.
        Assert.False(AutoCreated.HasInstance);
        var first = AutoCreated.Instance;
        Assert.Same(first, AutoCreated.CreateInstance());
        Assert.Equal(1, AutoCreated.InstanceCount);

        AutoCreated.DestroyInstance();
        Assert.Equal(0, AutoCreated.InstanceCount);
        Assert.NotSame(first, AutoCreated.Instance);
        AutoCreated.DestroyInstance();
    }

    [Fact]
    public void Other_singletons_must_be_created_explicitly()
    {
        // A missing instance converts to false, and reading it creates nothing.
        Assert.False(ExplicitlyCreated.Instance);
        Assert.Same(ExplicitlyCreated.CreateInstance(), ExplicitlyCreated.Instance);
        ExplicitlyCreated.DestroyInstance();
        Assert.False(ExplicitlyCreated.HasInstance);
    }
}
