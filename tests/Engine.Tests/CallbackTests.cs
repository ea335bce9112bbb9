/*
 * Checks how serializable callbacks find their method, through a target object or a type name, and
 * whether they pass stored arguments or those of the caller. CallbackTarget offers the methods,
 * and Call builds a callback that is bound to the shared _target. The last test covers
 * DelegateCreator, which makes delegates from a type, a method name and parameter types.
 */
namespace Skirmish.Engine.Tests;

public sealed class CallbackTarget : Component
{
    public BoolCallback Check = new();
    public IntIntCallback Count = new();

    private int Seven() => 7;
    private int Eight() => 8;
    private int Twice(int n) => 2 * n;
    private string Say(int n, string text) => text + n;
    private bool IsOdd(int n) => n % 2 == 1;
    private void Nothing() { }

    [SerializableCallback]
    public static int Marked() => 5;
    public static int Unmarked() => 6;
    public static string Eighth(object a, object b, object c, object d, object e, object f, object g, string h) => h;
}

public class CallbackTests : SceneTest
{
    private readonly CallbackTarget _target = new SceneNode("target").Add<CallbackTarget>();

    private T Call<T>(string method, bool dynamic = false, params object[] args) where T : SerializableCallbackBase, new()
    {
        var callback = new T();
        callback.SetMethod("", _target, method, dynamic, Array.ConvertAll(args, Arg.Of));
        return callback;
    }

    [Fact]
    public void A_callback_is_bound_again_when_its_method_changes()
    {
        var callback = Call<IntCallback>("Seven");
        Assert.Equal(7, callback.Invoke());
        // The first Invoke has already bound Seven, so changing only the name must replace that
        // binding.
        callback.methodName = "Eight";
        Assert.Equal(8, callback.Invoke());
    }

    [Fact]
    public void A_callback_uses_its_stored_arguments_or_those_of_the_caller()
    {
        Assert.Equal(18, Call<IntIntCallback>("Twice", dynamic: true).Invoke(9));
        // The stored 5 wins over the 9 of the caller, giving 10; with dynamic set, as above, the 9
        // is used and gives 18.
        Assert.Equal(10, Call<IntIntCallback>("Twice", args: 5).Invoke(9));
        Assert.Equal("x3", Call<StringCallback>("Say", args: [3, "x"]).Invoke());
    }

    [Fact]
    public void Callbacks_without_a_method_return_the_default_and_invalid_ones_throw()
    {
        Assert.False(new BoolCallback().Invoke());
        Assert.Null(new StringCallback().Invoke());
        var unknown = new IntCallback { typeName = "No.Such.Class", methodName = "Seven" };
        // An unknown class gives the default value, while a missing method or a wrong return type
        // in a known class throws.
        Assert.Equal(0, unknown.Invoke());
        Assert.Throws<ArgumentException>(() => Call<IntCallback>("None").Invoke());
        Assert.Throws<ArgumentException>(() => Call<LongCallback>("Seven").Invoke());
        Assert.Equal("6args", Assert.Throws<ArgumentException>(() => Call<IntCallback>("Seven", args: [1, 2, 3, 4, 5]).Invoke()).Message);
    }

    [Fact]
    public void Only_marked_static_methods_can_be_called()
    {
        var callback = new IntCallback { typeName = typeof(CallbackTarget).FullName!, methodName = "Marked" };
        Assert.Equal(5, callback.Invoke());
        callback.methodName = "Unmarked";
        Assert.Throws<ArgumentException>(() => callback.Invoke());
        // A class of the runtime is treated like an unknown one: the result is 0, the default, and
        // not the process id.
        callback = new() { typeName = "System.Environment", methodName = "get_ProcessId" };
        Assert.Equal(0, callback.Invoke());
    }

    [Fact]
    public void Templates_can_specify_the_method_of_a_callback()
    {
        using var content = new ContentFolder();
        // Parentheses store an argument, so Check calls IsOdd(3). Count names only the method and
        // takes its argument from Invoke, so 4 gives 8.
        content.Write(("templates/CallbackTarget.xml", """<Page Class="CallbackTarget" Check="IsOdd(3)" Count="Twice"/>"""));
        var target = AssetStore.Load<SceneNode>("CallbackTarget")!.Copy().Get<CallbackTarget>()!;
        Assert.Equal((true, 8), (target.Check.Invoke(), target.Count.Invoke(4)));
    }

    [Fact]
    public void Delegates_for_methods_have_up_to_eight_parameters()
    {
        var types = Enumerable.Repeat(typeof(object), 7).Append(typeof(string)).ToArray();
        var eighth = DelegateCreator.CreateFuncDelegate(typeof(CallbackTarget), "Eighth", isStatic: true, types)!;
        Assert.Equal("h", eighth.DynamicInvoke(1, 2, 3, 4, 5, 6, 7, "h"));
        // Eighth is static and returns a value, so a search for an instance method without a
        // result finds nothing.
        Assert.Null(DelegateCreator.CreateActionDelegate(typeof(CallbackTarget), "Eighth", isStatic: false, types));
        // Sqrt takes a double, and an int parameter is not accepted in its place.
        Assert.Null(DelegateCreator.CreateFuncDelegate(typeof(Math), "Sqrt", isStatic: true, typeof(int)));

        // For an instance method, the delegate takes the instance as an additional first
        // parameter. All values pass as objects and are cast inside, so a 1 in place of the string
        // fails only when the delegate is called.
        var find = (Func<object, object, object>)DelegateCreator.CreateFuncDelegate(
            typeof(string), "IndexOf", isStatic: false, typeof(char))!;
        Assert.Equal(1, find("abc", 'b'));
        Assert.Throws<InvalidCastException>(() => find(1, 'b'));
    }
}
