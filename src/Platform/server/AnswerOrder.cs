namespace server;

/// <summary>Several questions may be under way at once. Whoever asked earlier but is answered later has nothing new to tell.</summary>
sealed class AnswerOrder
{
    int _asked, _answered;

    /// <returns>The question's number.</returns>
    public int Ask() => ++_asked;

    /// <summary>Called with each answer, once.</summary>
    public bool IsNews(int question)
    {
        if (question < _answered) return false;
        _answered = question;
        return true;
    }
}
