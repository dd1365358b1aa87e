/// <summary>A month as a server would send it, for developers.</summary>
static class DailyLessonSample
{
    /// <summary>
    /// TestGetDailyLessonList reads it the way a reply is read, so names and spelling have to match
    /// what DailyLessonProxy looks for. The numbers agree with each other: the days bring 20 + 10 +
    /// 15 = 45, which is the month's collection, and each day's own monthCollection is 45 less what
    /// that day brought, such as 25 for the first. With 45, the thresholds 20 and 40 are reached
    /// and 90 is not, hence the prizes' status 2, 1 and 0. The sixth day is the running one, as
    /// runDate says, and the waiting days after it need nothing but their status.
    /// </summary>
    public const string Text = """
        {
          "title": "Calendar", "description": "A month without a server.", "month": 8, "monthCollection": 45, "canViewLastMonth": false,
          "reissueDate": 0, "runDate": 6, "rewardStep": 1, "reissueKey": 2, "freeReissueKey": 3, "dailyExpired": 3600, "expiredTime": 90000,
          "questReward": [
            { "status": 2, "threshold": 20, "pic": "diamond", "description": "First prize", "reward": { "diamond": 5 } },
            { "status": 1, "threshold": 40, "pic": "chest", "description": "Second prize",
              "reward": { "diamond": 10, "treasure": { "treasureType": "chest", "treasureLevel": 1 } } },
            { "status": 0, "threshold": 90, "pic": "chest", "description": "Third prize",
              "reward": { "diamond": 40, "luckyWheelFree": { "type": 10, "count": 2 }, "treasure": { "treasureType": "chest", "treasureLevel": 3 } } }
          ],
          "dailyObj": [
            { "status": "finish", "key": "2020/08/01", "dailyCollection": 20, "monthCollection": 25, "wished": true, "canWish": false,
              "taskCollectOT": false, "taskList": [
                { "title": "Spins", "type": 0, "taskId": "a", "status": 2, "threshold": 20, "displayValue": 20 } ] },
            { "status": "giveUp", "key": "2020/08/02", "dailyCollection": 0, "monthCollection": 45, "wished": false, "canWish": false,
              "taskCollectOT": true, "taskList": [
                { "title": "Spins", "type": 0, "taskId": "a", "status": 0, "threshold": 20, "displayValue": 0 } ] },
            { "status": "canReossie", "key": "2020/08/03", "dailyCollection": 0, "monthCollection": 45, "wished": false, "canWish": false,
              "taskCollectOT": false, "taskList": [
                { "title": "Wins", "type": 1, "taskId": "b", "status": 0, "threshold": 5, "displayValue": 0 } ] },
            { "status": "finish", "key": "2020/08/04", "dailyCollection": 10, "monthCollection": 35, "wished": false, "canWish": false,
              "taskCollectOT": false, "taskList": [
                { "title": "Wins", "type": 1, "taskId": "b", "status": 2, "threshold": 5, "displayValue": 5 } ] },
            { "status": "canReossie", "key": "2020/08/05", "dailyCollection": 0, "monthCollection": 45, "wished": false, "canWish": false,
              "taskCollectOT": false, "taskList": [
                { "title": "Different games", "type": 4, "taskId": "c", "status": 0, "threshold": 2, "displayValue": 1 } ] },
            { "status": "running", "key": "2020/08/06", "dailyCollection": 15, "monthCollection": 30, "wished": false, "canWish": false,
              "taskCollectOT": false, "taskList": [
                { "title": "Spins", "type": 0, "taskId": "a", "status": 2, "threshold": 20, "displayValue": 20 },
                { "title": "Wins", "type": 1, "taskId": "b", "status": 0, "threshold": 5, "displayValue": 3 },
                { "title": "Different games", "type": 4, "taskId": "c", "status": 0, "threshold": 2, "displayValue": 1 } ] },
            { "status": "waiting" }, { "status": "waiting" }, { "status": "waiting" }, { "status": "waiting" }
          ]
        }
        """;
}
