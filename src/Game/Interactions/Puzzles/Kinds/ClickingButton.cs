using Engine;

namespace Quor_Common;

/// <summary>Which way a button turns the wheel of a lock.</summary>
public enum SolvingButton
{
    /// <summary>The value if the scene sets none. Shows the previous picture, like <see cref="Decrement"/>.</summary>
    Nothing,

    /// <summary>Shows the next picture.</summary>
    Increment,

    /// <summary>Shows the previous picture.</summary>
    Decrement,
}

/// <summary>A wheel of a lock (<see cref="BaseNumberSolving"/>), with the two buttons that turn it.</summary>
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

    /// <summary>Shakes a button of this wheel, to show that it was pressed. Does nothing if one of the wheel's buttons is still shaking.</summary>
    /// <returns>The movement; null if nothing was done.</returns>
    public Tween? DoShakeRotation(Button button)
    {
        if (isAnimating)
            return null;
        isAnimating = true;
        return button.Node.ShakeTurn(0.5f, 5).Then(() => isAnimating = false);
    }
}

/// <summary>The pictures on a wheel of a lock. One of them is shown.</summary>
public sealed class EachNumbers
{
    // The picture that opens the lock, and the one that is shown.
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

    /// <summary>Shows the picture with this index. An index just beyond either end leads to the other end.</summary>
    private void Show(int index)
    {
        if (objectsToChange.Length == 0)
            return;
        objectsToChange[currentIndex].Hide();
        currentIndex = (index + objectsToChange.Length) % objectsToChange.Length;
        objectsToChange[currentIndex].Show();
    }
}
