namespace Engine.Tests.Interface;

public sealed class NameOrderTests
{
    [Fact]
    public void Names_are_sorted_regardless_of_case_and_accents()
    {
        string[] names = ["Zoe", "anna", "zac", "Ömer", "Łukasz", "Ông", "김민", "가희", "สุกา", "สิดา", "Мария", "ёж", "Anna"];
        Assert.Equal(["Anna", "anna", "Łukasz", "Ömer", "Ông", "zac", "Zoe", "ёж", "Мария", "สิดา", "สุกา", "가희", "김민"], names.Order(NameOrder.Instance));
    }
}
