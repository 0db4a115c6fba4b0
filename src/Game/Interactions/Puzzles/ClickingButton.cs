using Engine;

namespace Quor_Common;

/// <summary>What a button does to its wheel.</summary>
public enum SolvingButton
{
    Nothing,
    Increment,
    Decrement,
}

/// <summary>The buttons of one wheel.</summary>
public sealed class ClickingButton
{
    public Button? upButton;
    public Button? downButton;
    public SolvingButton upButtonType;
    public SolvingButton downButtonType;
    public EachNumbers thisObjects = new();
    public bool canClick;
    public bool isAnimating;

    public void OnButtonClick(SolvingButton buttonType)
    {
        if (!canClick)
            return;
        if (buttonType == SolvingButton.Increment)
            thisObjects.ChangeObjectUp();
        else
            thisObjects.ChangeObjectDown();
    }

    /// <returns>Null while one of the two still shakes.</returns>
    public Tween? DoShakeRotation(Button button)
    {
        if (isAnimating)
            return null;
        isAnimating = true;
        return button.Node.ShakeTurn(0.5f, 5).Then(() => isAnimating = false);
    }
}

/// <summary>The pictures of one wheel, of which one is shown.</summary>
public sealed class EachNumbers
{
    public int winIndex;
    public int currentIndex;
    public Node[] objectsToChange = [];

    public void ShowFirstObject()
    {
        foreach (Node picture in objectsToChange)
            picture.Hide();
        Show(0);
    }

    public void ChangeObjectUp() => Show(currentIndex + 1);

    public void ChangeObjectDown() => Show(currentIndex - 1);

    public void SetToCorrectObject() => Show(winIndex);

    public bool CheckCorrect() => winIndex == currentIndex;

    /// <summary>Goes round at both ends.</summary>
    private void Show(int index)
    {
        if (objectsToChange.Length == 0)
            return;
        objectsToChange[currentIndex].Hide();
        currentIndex = (index + objectsToChange.Length) % objectsToChange.Length;
        objectsToChange[currentIndex].Show();
    }
}
