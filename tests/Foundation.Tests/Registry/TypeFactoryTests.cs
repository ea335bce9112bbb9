namespace Skirmish.Foundation.Tests;

public class TypeFactoryTests
{
    [TypeRegister(typeof(Animal), ignoreThisType: true)]
    public class Animal;

    public abstract class Bird : Animal;

    public class Wren : Bird;

    public class Adder : Animal;

    public class StateMarkAttribute : TypeRegisterAttribute;

    [StateMark]
    public abstract class State<T>;

    public class Asleep : State<int>;

    public static class Elsewhere
    {
        public class Wren : Bird;
    }

    [Fact]
    public void Classes_are_listed_by_name_without_their_abstract_and_marked_bases()
    {
        Assert.Equal([typeof(Adder), typeof(Elsewhere.Wren), typeof(Wren)], TypeFactory.GetTypes(typeof(Animal)));
        Assert.Same(TypeFactory.GetTypes(typeof(Animal)), TypeFactory.GetTypes("Animal"));
        Assert.Equal(typeof(Animal), TypeFactory.GetTypeByName("Animal"));
    }

    [Fact]
    public void An_attribute_class_is_a_key_of_its_own() =>
        Assert.Equal([typeof(Asleep)], TypeFactory.GetTypes(typeof(StateMarkAttribute)));

    [Fact]
    public void The_last_class_of_a_short_name_is_the_one_found() =>
        Assert.Equal(typeof(Wren), TypeFactory.GetTypeByName("Wren"));

    [Fact]
    public void What_is_unknown_gives_nothing()
    {
        Assert.Null(TypeFactory.CreateInstance("Unicorn"));
        Assert.Null(TypeFactory.CreateInstance(""));
        Assert.Throws<ArgumentException>(() => TypeFactory.GetTypes("Unicorn"));
    }

    [Fact]
    public void A_creator_takes_the_place_of_the_constructor()
    {
        var adder = new Adder();
        TypeFactory.RegisterCreator(typeof(Adder), () => adder);

        Assert.Same(adder, TypeFactory.CreateInstance("Adder"));
        Assert.IsType<Asleep>(TypeFactory.CreateInstance(typeof(Asleep)));
    }

    [Fact]
    public void Rooms_are_named_before_the_first_question()
    {
        TypeFactory.GetTypes(typeof(Animal));

        Assert.Throws<InvalidOperationException>(() => TypeFactory.Use("Foundation"));
    }
}
