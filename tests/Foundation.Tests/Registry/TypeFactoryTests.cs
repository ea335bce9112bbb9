/*
 * Checks how classes are found and created by type or name. The nested classes register through an
 * attribute that they inherit from Animal or State, and the tests look them up in TypeFactory. Its
 * state is static and shared by all tests, and its assemblies are registered by Setup before the
 * first test runs.
 */
namespace Skirmish.Foundation.Tests;

public class TypeFactoryTests
{
    [TypeRegister(typeof(Animal), ignoreThisType: true)]
    public class Animal;

    public abstract class Bird : Animal;

    public class Wren : Bird;

    public class Adder : Animal;

    /// <summary>
    /// Names no base class, so the attribute class itself serves as the key for the classes below
    /// it.
    /// </summary>
    public class StateMarkAttribute : TypeRegisterAttribute;

    [StateMark]
    public abstract class State<T>;

    public class Asleep : State<int>;

    public static class Elsewhere
    {
        public class Wren : Bird;
    }

    [Fact]
    public void Classes_are_listed_by_name_without_abstract_and_ignored_ones()
    {
        // The order follows the full names, so Wren inside of Elsewhere comes before the outer
        // Wren. Bird is abstract and Animal is ignored, though Animal can still be found by name.
        Assert.Equal([typeof(Adder), typeof(Elsewhere.Wren), typeof(Wren)], TypeFactory.GetTypes(typeof(Animal)));
        Assert.Same(TypeFactory.GetTypes(typeof(Animal)), TypeFactory.GetTypes("Animal"));
        Assert.Equal(typeof(Animal), TypeFactory.GetTypeByName("Animal"));
    }

    [Fact]
    public void Attribute_classes_can_be_used_as_keys() =>
        Assert.Equal([typeof(Asleep)], TypeFactory.GetTypes(typeof(StateMarkAttribute)));

    [Fact]
    public void If_short_names_are_ambiguous_the_last_class_is_found() =>
        Assert.Equal(typeof(Wren), TypeFactory.GetTypeByName("Wren"));

    [Fact]
    public void Unknown_types_return_null()
    {
        Assert.Null(TypeFactory.CreateInstance("Unicorn"));
        Assert.Null(TypeFactory.CreateInstance(""));
        // An unknown key throws, while creating an unknown class returns null.
        Assert.Throws<ArgumentException>(() => TypeFactory.GetTypes("Unicorn"));
    }

    [Fact]
    public void A_registered_factory_replaces_the_constructor()
    {
        var adder = new Adder();
        TypeFactory.RegisterCreator(typeof(Adder), () => adder);

        // The creator returns a prepared object, so getting the same one proves that no
        // constructor ran.
        Assert.Same(adder, TypeFactory.CreateInstance("Adder"));
        Assert.IsType<Asleep>(TypeFactory.CreateInstance(typeof(Asleep)));
    }

    [Fact]
    public void Assemblies_must_be_registered_before_the_first_lookup()
    {
        // Makes sure that a lookup has happened, whatever the order of the tests.
        TypeFactory.GetTypes(typeof(Animal));

        Assert.Throws<InvalidOperationException>(() => TypeFactory.Use("Foundation"));
    }
}
