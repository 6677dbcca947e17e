// The last fight is won, and he has slept through it. Each of the three does what she never could.
place last-stage
enter オストレル -3.5
enter アヴレル -1.6
enter ニムサ -2.6
enter 幕引き 2.5 hurt
幕引き「……お見事。綱は、もう引けません。」
hop アヴレル
アヴレル cheer「勝った！　おじいさん、見てた！？　あたし、転ばな――」
exit 幕引き
light night
music story_bgm/lullaby
enter 老人 2.4 asleep
pose アヴレル start
wait 2.2
ニムサ worry「……寝てる。うそでしょ。あと一頁なのに。」
ニムサ point「起こしましょう。もうすぐ夜が明ける。／トランクに帰る時間よ。こんな機会、二度とないわ。」
move アヴレル 0.2
（アヴレル、大きく息を吸う。／それから、ゆっくりと、吐く。）
close アヴレル
hush
アヴレル smile「……ここからは、小さな声で。」
hush
アヴレル idle「起こさない。こんなに気持ちよさそうだもん。／あたし、待つよ。起きるまで。」
wide
ニムサ start「待つ？　あなたが？　……朝になっちゃうわよ。／灯が消えたら、私たち、ただの紙なのよ。」
オストレル think「……灯が消えても、糸を持つ人がいれば。」
hush
アヴレル smile「座長。朝まで、つきあってくれる？」
light dark
（糸は、ゆるまなかった。）
（十三時が過ぎた。紙灯りが、ひとつ、またひとつ消えた。／三人は、だれも見ていない舞台に、ずっと立っていた。）
