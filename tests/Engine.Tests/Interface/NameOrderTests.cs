namespace Engine.Tests.Interface;

public sealed class NameOrderTests
{
    [Fact]
    public void Neither_case_nor_accents_count()
    {
        string[] names = ["Zoe", "anna", "zac", "Ömer", "Łukasz", "Ông", "Мария", "ёж", "Anna"];
        Assert.Equal(["Anna", "anna", "Łukasz", "Ömer", "Ông", "zac", "Zoe", "ёж", "Мария"], names.Order(NameOrder.Instance));
    }
}
