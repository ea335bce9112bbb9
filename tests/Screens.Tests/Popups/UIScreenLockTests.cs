namespace Skirmish.Screens.Tests.Popups;

public sealed class UIScreenLockTests : SceneTest
{
    [Fact]
    public void The_screen_lock_is_removed_with_its_last_key()
    {
        UIScreenLock.Add("one");
        UIScreenLock.Add(1, timeOut: 5);
        UIScreenLock.Remove("1");
        UIScreenLock.Remove("one");
        Assert.True(UIScreenLock.Check(1));
        Assert.False(UIScreenLock.Check("one"));

        UIScreenLock.Remove(1);
        Assert.False(UIScreenLock.HasInstance);
    }

    [Fact]
    public void Adding_a_key_again_extends_its_timeout()
    {
        UIScreenLock.Add("slow", timeOut: 1);
        Frames(20);
        UIScreenLock.Add("slow", timeOut: 1);
        Frames(20);
        Assert.True(UIScreenLock.Check("slow"));
        Frames(15);
        Assert.False(UIScreenLock.HasInstance);

        UIScreenLock.Add("both");
        UIScreenLock.Add("both", timeOut: 0.1f);
        Frames(10);
        Assert.True(UIScreenLock.Check("both"));
    }
}
