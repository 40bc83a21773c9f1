namespace world.organizer;

/// <typeparam name="T">What the row is about.</typeparam>
public abstract class BaseQuestOrganizerPresenter<T> : BaseQuestOrganizerPresenter
{
    public virtual void Init(T model, Action<T> onClick) => Button.Clicked.Add(() => onClick(model));
}
