namespace world.organizer;

/// <typeparam name="T">The content of the row.</typeparam>
public abstract class BaseQuestOrganizerPresenter<T> : BaseQuestOrganizerPresenter
{
    public virtual void Init(T model, Action<T> onClick) => Button.Clicked.Add(() => onClick(model));
}
